/// <summary>Describes the look of a person or a horse as text, which stays the same when the record changes later.</summary>
static class LookKey
{
    public static string Of(HorseModel horse) => $"{IdentityOf(horse)}|{Of(horse.EquippedCosmetics)}";

    /// <summary>A saved horse is identified by its ID, since its coat never changes; others by their coat.</summary>
    public static string IdentityOf(HorseModel horse) => horse.ID >= 0 ? $"{horse.ID}" : horse.Visuals.Genes;

    /// <summary>A copy of the horse as it looks now.</summary>
    public static HorseModel Pictured(this HorseModel horse)
    {
        var copy = new HorseModel { ID = horse.ID, HorseHeight = horse.HorseHeight };
        copy.Visuals.CopyFrom(horse.Visuals);
        return copy;
    }

    /// <summary>An empty slot counts the same as one that was never used.</summary>
    public static string Of<TSlot>(IReadOnlyDictionary<TSlot, string> equippedCosmetics) where TSlot : struct, Enum => string.Join(';',
        equippedCosmetics.Where(worn => worn.Value.Length > 0).OrderBy(worn => worn.Key).Select(worn => $"{worn.Key}={worn.Value}"));
}
