/// <summary>
/// After the first hour, each return from a ride adds at most two parts to the yard, so that a new player can get to know them.
/// </summary>
static class YardGrowth
{
    const int MostAtOnce = 2;

    /// <summary>
    /// In the order in which new players get them, with the player level from which the yard shows them. Everything that they lead to can
    /// also be reached through the other buttons: the races through their list, and the errands through the card of the story.
    /// </summary>
    static readonly (YardParts Part, int Level)[] s_order =
    [
        (YardParts.Calendar, 1), (YardParts.Letters, 1), (YardParts.Ledger, 3), (YardParts.Barrels, 3), (YardParts.Errands, 3),
        (YardParts.Bag, 1), (YardParts.RaceEnergy, 3), (YardParts.WardrobeLevel, 4), (YardParts.Flags, 5), (YardParts.ScoutTokens, 5),
        (YardParts.Store, 5), (YardParts.Offers, 5),
    ];

    /// <param name="toCome">The parts that the player hasn't got yet.</param>
    public static bool Shows(YardParts part, YardParts toCome, int playerLevel) =>
        !toCome.HasFlag(part) && playerLevel >= Array.Find(s_order, step => step.Part == part).Level;

    /// <summary>Returns the parts that the next return adds. None comes before an earlier one that still needs a higher level.</summary>
    public static YardParts Next(YardParts toCome, int playerLevel)
    {
        var next = s_order.Where(step => toCome.HasFlag(step.Part)).Take(MostAtOnce).TakeWhile(step => playerLevel >= step.Level);
        return next.Aggregate(YardParts.None, static (parts, step) => parts | step.Part);
    }
}
