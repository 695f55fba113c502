/// <summary>Dresses people in random cosmetics of the shop, to test that all combinations fit.</summary>
sealed class RandomLook : IAvatarVisuals
{
    readonly Dictionary<AvatarCosmeticSlot, string> m_equipped = [];

    public RandomLook(Random random)
    {
        foreach (var pieces in BalancingManager.Get<AvatarCosmeticDefTable>().Rows.GroupBy(piece => piece.Slot))
            if (random.NextDouble() < ChanceOf(pieces.Key))
                m_equipped[pieces.Key] = pieces.ElementAt(random.Next(pieces.Count())).CosmeticID;
    }

    public IReadOnlyDictionary<AvatarCosmeticSlot, string> EquippedCosmetics => m_equipped;

    static double ChanceOf(AvatarCosmeticSlot slot) => slot switch
    {
        AvatarCosmeticSlot.Hat => 0.6, AvatarCosmeticSlot.OverTop => 0.5, AvatarCosmeticSlot.Hosiery => 0.4,
        AvatarCosmeticSlot.Neckwear => 0.3, _ => 1,
    };
}
