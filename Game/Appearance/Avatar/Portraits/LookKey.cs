namespace Game;

/// <summary>How somebody looks, as a text: it stays the same when the record changes later.</summary>
static class LookKey
{
    public static string Of(HorseModel horse) => $"{Who(horse)}|{Of(horse.EquippedCosmetics)}";

    /// <summary>A horse keeps its coat; what belongs to nobody is told by its coat alone.</summary>
    public static string Who(HorseModel horse) => horse.ID >= 0 ? $"{horse.ID}" : horse.Visuals.GetQemString();

    /// <summary>The horse as she looks now.</summary>
    public static HorseModel Pictured(this HorseModel horse)
    {
        var copy = new HorseModel { ID = horse.ID, HorseHeight = horse.HorseHeight };
        copy.Visuals.CopyFrom(horse.Visuals);
        return copy;
    }

    /// <summary>A slot that was emptied counts like one that was never used.</summary>
    public static string Of<TSlot>(IReadOnlyDictionary<TSlot, string> equippedCosmetics) where TSlot : struct, Enum => string.Join(';',
        equippedCosmetics.Where(worn => worn.Value.Length > 0).OrderBy(worn => worn.Key).Select(worn => $"{worn.Key}={worn.Value}"));
}
