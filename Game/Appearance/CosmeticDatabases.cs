using Quorvik.Assets;
using Quorvik.Core;

/// <summary>What is put on for each cosmetic of a rider.</summary>
sealed class AvatarCosmeticsDatabase
{
    public SerializableDictionary<string, PrefabResourceField> Cosmetics { get; init; } = [];

    public PrefabResourceField? GetCosmeticData(string cosmeticID) => Cosmetics.GetValueOrDefault(cosmeticID);
}

/// <summary>The colours in which a horse's trail shimmers.</summary>
sealed record TrailEffectData(Colour FirstColor, Colour SecondColor, bool IncludeSparkles);

/// <summary>What is put on for each cosmetic of a horse, and how trails look.</summary>
sealed class HorseCosmeticsDatabase
{
    public SerializableDictionary<string, PrefabResourceField> Cosmetics { get; init; } = [];
    public SerializableDictionary<string, TrailEffectData> TrailEffectVisuals { get; init; } = [];

    public PrefabResourceField? GetCosmeticData(string cosmeticID) => Cosmetics.GetValueOrDefault(cosmeticID);
    public TrailEffectData? GetTrailEffectData(string cosmeticID) => TrailEffectVisuals.GetValueOrDefault(cosmeticID);
}

/// <summary>Small pictures by id, for menus.</summary>
abstract class AIconDatabase
{
    public SerializableDictionary<string, SpriteResourceField> Icons { get; init; } = [];

    /// <summary>Null when there is none; the place for it stays empty.</summary>
    public SpriteResourceField? GetUISprite(string id) => Icons.GetValueOrDefault(id);
}

sealed class AvatarCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCosmeticIconTextureDatabase : AIconDatabase;
sealed class HorseCoatIconTextureDatabase : AIconDatabase;
