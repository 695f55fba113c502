using Quorvik.Core.Logging;

namespace Quorvik.Localisation;

/// <summary>Texts that are needed before any bundle is open, for the start and its errors; plain files beside the bundles.</summary>
public sealed class LocalisationBaseManifest() : LocalisationManifest(FindLanguages())
{
    const string Ending = ".json";

    static string Folder => Path.Combine(App.ContentFolder, "texts", "base");
    static string SpritesOf(string language) => Path.Combine(Folder, "sprites", language + Ending);

    /// <summary>At once.</summary>
    public LocalisationTables? Load(string language)
    {
        try
        {
            var texts = TextsOf(language);
            // What nobody has translated yet is said in English.
            foreach (var (key, text) in TextsOf(LocalisationManager.DEFAULT_LANGUAGE)) texts.TryAdd(key, text);
            string sprites = SpritesOf(language);
            if (!File.Exists(sprites)) return new(texts, LocalisationSet.NoSprites);
            return new(texts, LocalisationTables.PopulateSpriteTable(File.ReadAllText(sprites)));
        }
        catch (Exception error) when (error is IOException or System.Text.Json.JsonException)
        {
            Log.Warning(LogID.Localisation, "Unable to load language resource : {0} for {1}: {2}", language, Folder, error.Message);
            return null;
        }
    }

    public override Task<LocalisationTables?> LoadAsync(string language) => Task.FromResult(Load(language));

    static Dictionary<string, string> TextsOf(string language) =>
        LocalisationTables.PopulateStringTable(File.ReadAllText(Path.Combine(Folder, language + Ending)));

    static string[] FindLanguages()
    {
        if (!Directory.Exists(Folder)) return [];
        return [.. Directory.EnumerateFiles(Folder, "*" + Ending).Select(file => Path.GetFileNameWithoutExtension(file)!)];
    }
}
