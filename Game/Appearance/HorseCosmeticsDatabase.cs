using Quorvik.Assets;
using Quorvik.Core;

/// <summary>The colours of a sprint trail.</summary>
sealed record TrailEffectData(Colour FirstColor, Colour SecondColor, bool IncludeSparkles);

/// <summary>The visuals for each cosmetic of a horse, and the data of sprint trails.</summary>
sealed class HorseCosmeticsDatabase
{
    public SerializableDictionary<string, PrefabResourceField> Cosmetics { get; init; } = [];
    public SerializableDictionary<string, TrailEffectData> TrailEffectVisuals { get; init; } = [];

    public PrefabResourceField? GetCosmeticData(string cosmeticID) => Cosmetics.GetValueOrDefault(cosmeticID);
    public TrailEffectData? GetTrailEffectData(string cosmeticID) => TrailEffectVisuals.GetValueOrDefault(cosmeticID);
}
