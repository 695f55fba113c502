/// <summary>The cosmetic in one slot.</summary>
readonly record struct CosmeticData<TSlot>(TSlot SlotType, string CosmeticId) where TSlot : struct, Enum
{
    /// <summary>When two cosmetics share a slot, the first one is worn.</summary>
    public static Dictionary<TSlot, string> Equipped(IEnumerable<CosmeticData<TSlot>> cosmetics) =>
        cosmetics.DistinctBy(worn => worn.SlotType).ToDictionary(worn => worn.SlotType, worn => worn.CosmeticId);
}
