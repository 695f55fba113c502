namespace Quorvik.Localisation;

/// <summary>Texts from a bundle that somebody else keeps open as long as they are in use.</summary>
public sealed class LocalisationDynamicManifest(Bundle bundle, params string[] supportedLanguages)
    : LocalisationManifest(supportedLanguages)
{
    public override async Task<LocalisationTables?> LoadAsync(string language)
    {
        if (await bundle.LoadAsync<string>(string.Format(ASSET_NAME_FORMAT, language)) is not { } strings) return null;
        string spriteTable = string.Format(SPRITE_ASSET_NAME_FORMAT, language);
        string? sprites = bundle.Assets.Contains(spriteTable) ? await bundle.LoadAsync<string>(spriteTable) : null;
        return new(LocalisationTables.PopulateStringTable(strings), sprites == null
            ? LocalisationSet.NoSprites : LocalisationTables.PopulateSpriteTable(sprites));
    }
}
