using Quorvik.Core.KVS;

static class Outfits
{
    /// <summary>Null or nothing takes off what is there. False when nothing changes.</summary>
    public static bool Put<TSlot>(this RecordMap<TSlot, string> worn, TSlot slot, string? cosmeticID) where TSlot : notnull
    {
        if (string.IsNullOrEmpty(cosmeticID)) return worn.Remove(slot);
        if (worn.GetValueOrDefault(slot) == cosmeticID) return false;
        worn[slot] = cosmeticID;
        return true;
    }
}
