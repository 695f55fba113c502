/// <summary>A trait with one of its rarities. Each rarity is a separate entry; signature traits have only one.</summary>
sealed record HorseTraitRarityCollectible(HorseTrait Trait, Rarity Rarity) : ICollectible
{
    const string Normal = "trait_normal", Signature = "trait_signature";

    public string CollectibleId { get; } = IdOf(Trait.TraitID, Trait.SignatureTrait, Rarity);
    public string SetId => Trait.SignatureTrait ? Signature : Normal;
    public string VariantGroupId => Trait.SignatureTrait ? "" : Trait.TraitID;
    public int VariantSortOrder => (int)Rarity;
    public CollectibleSourceType SourceType => CollectibleSourceType.HorseTrait;
    public CollectibleType CollectibleType => CollectibleType.Trait;
    public CollectibleVisibility Visibility => Trait.Visibility;
    public UnlockSource UnlockMode => UnlockSource.Level;
    public string DisplayNameKey { get; } = $"horse.{Trait.TraitID}";

    public static string IdOf(string traitID, bool isSignature, Rarity rarity) => isSignature ? traitID : $"{traitID}_{rarity}";
}
