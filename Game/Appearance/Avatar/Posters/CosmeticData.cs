/// <summary>What is worn at one place of a body.</summary>
readonly record struct CosmeticData<TSlot>(TSlot SlotType, string CosmeticId) where TSlot : struct, Enum
{
    /// <summary>Of two things for the same place the first is worn.</summary>
    public static Dictionary<TSlot, string> Equipped(IEnumerable<CosmeticData<TSlot>> cosmetics) =>
        cosmetics.DistinctBy(worn => worn.SlotType).ToDictionary(worn => worn.SlotType, worn => worn.CosmeticId);
}
