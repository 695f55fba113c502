using Quorvik.Core.KVS;

static class Outfits
{
    /// <summary>
    /// Null or nothing takes off what is there. The slot then keeps an empty id, so that the next start doesn't take it for a slot that
    /// never had its default. False when nothing changes.
    /// </summary>
    public static bool Put<TSlot>(this RecordMap<TSlot, string> worn, TSlot slot, string? cosmeticID) where TSlot : notnull
    {
        cosmeticID ??= "";
        if (worn.GetValueOrDefault(slot, "") == cosmeticID) return false;
        worn[slot] = cosmeticID;
        return true;
    }
}
