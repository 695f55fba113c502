/// <summary>The default body in a T-shirt and shorts, for test scenes; cosmetics can be added.</summary>
sealed class Outfit : IAvatarVisuals
{
    readonly Dictionary<AvatarCosmeticSlot, string> m_worn = new(PracticeRider.Outfit.EquippedCosmetics)
    {
        [AvatarCosmeticSlot.Hair] = "hair_bun", [AvatarCosmeticSlot.Top] = "tshirt_sky", [AvatarCosmeticSlot.Bottoms] = "shorts_hay",
    };

    public Outfit()
    {
        foreach (var slot in (AvatarCosmeticSlot[])[AvatarCosmeticSlot.Hat, AvatarCosmeticSlot.OverTop, AvatarCosmeticSlot.Footwear])
            m_worn.Remove(slot);
    }

    /// <summary>Reads any number of cosmetic IDs from a driver command.</summary>
    public static Outfit Of(DriverWords words)
    {
        var table = BalancingManager.Get<AvatarCosmeticDefTable>();
        var outfit = new Outfit();
        while (words.HasMore)
        {
            string cosmeticID = words.Word();
            outfit.PutOn(table.Get(cosmeticID) ?? throw new DriverException($"There is no \"{cosmeticID}\"."));
        }
        return outfit;
    }

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics => m_worn;

    public Outfit PutOn(AvatarCosmeticDef piece)
    {
        m_worn[piece.Slot] = piece.CosmeticID;
        return this;
    }
}
