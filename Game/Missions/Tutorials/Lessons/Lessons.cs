using Quorvik.Tutorial;

/// <summary>All tutorials, in the order in which the game checks whether they can start.</summary>
static class Lessons
{
    /// <summary>IDs of tutorials that other code refers to.</summary>
    public const string LastOfFirstHour = "FirstHour_OutroConvo", LastBeforeParting = "Stables_BuyStall",
        LastOfDressUp = "DressUp_CollectComp", LastOfTimeTrial = "TimeTrial_Complete", FirstRide = "RescueHorse_FirstRide";

    public static IReadOnlyList<TutorialData> All { get; } =
    [
        .. FirstHour.Arrival, .. FirstHour.WildHorse, .. FirstHour.Stables, .. FirstHour.FirstLevel, .. FirstHour.Competition,
        .. FirstHour.TackRoom, .. FirstHour.TimeTrial, .. FirstHour.Evening, .. BarrelLessons.All, .. FlagLessons.All,
        .. TradingLessons.All, .. TraitLessons.All,
        .. StoryLessons.All,
    ];

    /// <summary>Marks all tutorials as completed, for games that start with an experienced player.</summary>
    public static void Learn(GameState game)
    {
        game.Tutorials.SetABValues((int)ABBucketSetup.DressUpThenTimeTrial, dressUpEnabled: true, timeTrialEnabled: true,
            dressUpFirst: true);
        foreach (var lesson in All) game.Tutorials.SaveTutorialState(lesson.TutorialId, isComplete: true);
    }
}
