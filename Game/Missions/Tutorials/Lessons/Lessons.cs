using Quorvik.Tutorial;

/// <summary>Everything that the game teaches, in the order in which it asks whether a lesson may begin.</summary>
static class Lessons
{
    /// <summary>Ids of lessons that others build on.</summary>
    public const string LastOfFirstHour = "FirstHour_OutroConvo", LastBeforeParting = "Stables_BuyStall",
        LastOfDressUp = "DressUp_CollectComp", LastOfTimeTrial = "TimeTrial_Complete";

    public static IReadOnlyList<TutorialData> All { get; } =
        [.. BarrelLessons.All, .. FlagLessons.All, .. TradingLessons.All, .. TraitLessons.All];
}
