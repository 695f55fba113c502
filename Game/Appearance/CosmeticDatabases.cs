using Quorvik.Assets;

/// <summary>Will know the model of each piece of clothing.</summary>
sealed class AvatarCosmeticsDatabase
{
    public PrefabResourceField? GetCosmeticData(string cosmeticID) => null;
}

/// <summary>Will know the model of each piece of tack, and the colours of trails.</summary>
sealed class HorseCosmeticsDatabase
{
    public PrefabResourceField? GetCosmeticData(string cosmeticID) => null;
    public TrailEffectData? GetTrailEffectData(string cosmeticID) => null;
}

/// <summary>What a horse leaves behind it when it sprints.</summary>
sealed record TrailEffectData(Colour FirstColor, Colour SecondColor, bool IncludeSparkles);

/// <summary>Will have a picture of each piece of clothing.</summary>
sealed class AvatarCosmeticIconTextureDatabase
{
    public SpriteResourceField? GetUISprite(string cosmeticID) => null;
}

/// <summary>Will have a picture of each piece of tack.</summary>
sealed class HorseCosmeticIconTextureDatabase
{
    public SpriteResourceField? GetUISprite(string cosmeticID) => null;
}

/// <summary>Will name clothes and tack by what they are.</summary>
static class CosmeticExtensions
{
    public static string GetLocalisedDisplayName(ACosmeticDef cosmetic) => Words.Of(cosmetic.DisplayNameKey);
}
