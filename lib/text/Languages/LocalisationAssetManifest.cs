using Quorvik.Assets;
using Quorvik.Core.Logging;

namespace Quorvik.Localisation;

/// <summary>The texts of the game, one bundle for each language: those that lie in a folder are all there are.</summary>
public sealed class LocalisationAssetManifest(string folder) : LocalisationManifest(LanguagesIn(folder))
{
    public const string ASSET_BUNDLE_FORMAT = "loc.{0}";
    const string Ending = ".bundle";

    public override async Task<LocalisationTables?> LoadAsync(string language)
    {
        string bundle = string.Format(ASSET_BUNDLE_FORMAT, language);
        var manager = AssetBundleManager.Instance;
        manager.LoadAssetBundle(bundle, this);
        string? strings = await Load(bundle, string.Format(ASSET_NAME_FORMAT, language));
        if (strings == null || Read(strings) is not { } texts)
        {
            manager.UnloadAssetBundle(bundle, this);
            Log.Warning(LogID.Localisation, "Unable to load language resource : {0} for {1}", language, bundle);
            return null;
        }
        string spriteTable = string.Format(SPRITE_ASSET_NAME_FORMAT, language);
        bool hasSprites = manager.GetLoadedAssetBundle(bundle, out _)?.Assets.Contains(spriteTable) == true;
        string? spriteJson = hasSprites ? await Load(bundle, spriteTable) : null;
        var sprites = spriteJson == null ? LocalisationSet.NoSprites : LocalisationTables.PopulateSpriteTable(spriteJson);
        return new(texts, sprites, () =>
        {
            if (AssetBundleManager.Exists) AssetBundleManager.Instance.UnloadAssetBundle(bundle, this);
        });
    }

    static string[] LanguagesIn(string folder)
    {
        string start = string.Format(ASSET_BUNDLE_FORMAT, "");
        return [.. Directory.GetFiles(folder, $"{start}*{Ending}").Select(file => Path.GetFileName(file)[start.Length..^Ending.Length])
            .Where(LanguageTable.All.ContainsKey)];
    }

    static Dictionary<string, string>? Read(string strings)
    {
        try { return LocalisationTables.PopulateStringTable(strings); }
        catch (System.Text.Json.JsonException) { return null; }
    }

    static async Task<string?> Load(string bundle, string asset)
    {
        if (AssetBundleManager.Instance.LoadAssetAsync<string>(bundle, asset) is not { } operation) return null;
        await operation.WaitForCompletion();
        return operation.GetAsset();
    }
}
