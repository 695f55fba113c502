using Quorvik.Assets;
using Quorvik.Core;

/// <summary>What is put on for each cosmetic of a rider.</summary>
sealed class AvatarCosmeticsDatabase
{
    public SerializableDictionary<string, PrefabResourceField> Cosmetics { get; init; } = [];

    public PrefabResourceField? GetCosmeticData(string cosmeticID) => Cosmetics.GetValueOrDefault(cosmeticID);
}
