/// <summary>The cosmetic in one slot.</summary>
readonly record struct CosmeticData<TSlot>(TSlot SlotType, string CosmeticId) where TSlot : struct, Enum
{
    /// <summary>When two cosmetics share a slot, the first one is worn.</summary>
    public static Dictionary<TSlot, string> Equipped(IReadOnlyList<CosmeticData<TSlot>> cosmetics)
    {
        var equipped = new Dictionary<TSlot, string>();
        for (int i = 0; i < cosmetics.Count; i++) equipped.TryAdd(cosmetics[i].SlotType, cosmetics[i].CosmeticId);
        return equipped;
    }
}
