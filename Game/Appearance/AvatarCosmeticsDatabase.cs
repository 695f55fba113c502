using Quorvik.Assets;
using Quorvik.Core;

/// <summary>The visuals for each cosmetic of a rider.</summary>
sealed class AvatarCosmeticsDatabase
{
    public SerializableDictionary<string, PrefabResourceField> Cosmetics { get; init; } = [];

    public PrefabResourceField? GetCosmeticData(string cosmeticID) => Cosmetics.GetValueOrDefault(cosmeticID);
}
