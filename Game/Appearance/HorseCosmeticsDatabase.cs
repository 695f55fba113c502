using Quorvik.Assets;
using Quorvik.Core;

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
