using Quorvik.Tutorial;

/// <summary>Everything that the game teaches, in the order in which it asks whether a lesson may begin.</summary>
static class Lessons
{
    /// <summary>Ids of lessons that others build on.</summary>
    public const string LastOfFirstHour = "FirstHour_OutroConvo", LastBeforeParting = "Stables_Reminders",
        LastOfDressUp = "DressUp_CollectComp", LastOfTimeTrial = "TimeTrial_Complete", FirstRide = "RescueHorse_FirstRide";

    public static IReadOnlyList<TutorialData> All { get; } =
    [
        .. FirstHour.Arrival, .. FirstHour.WildHorse, .. FirstHour.Stables, .. FirstHour.Competition, .. FirstHour.TimeTrial,
        .. FirstHour.Evening, .. BarrelLessons.All, .. FlagLessons.All, .. TradingLessons.All, .. TraitLessons.All,
    ];

    /// <summary>Nobody has ridden to the gate yet.</summary>
    public static bool IsFirstRide => !HxTutorialManager.Instance.IsFTUEComplete()
        && !HxTutorialManager.Instance.IsTutorialCompleted(FirstRide);

    /// <summary>For somebody who has played before.</summary>
    public static void Learn(GameState game)
    {
        game.Tutorials.SetABValues((int)ABBucketSetup.DressUpThenTimeTrial, dressUpEnabled: true, timeTrialEnabled: true,
            dressUpFirst: true);
        foreach (var lesson in All) game.Tutorials.SaveTutorialState(lesson.TutorialId, isComplete: true);
    }
}
