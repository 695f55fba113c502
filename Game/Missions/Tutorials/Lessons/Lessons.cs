using Quorvik.Tutorial;

/// <summary>All tutorials, in the order in which the game checks whether they can start.</summary>
static class Lessons
{
    /// <summary>IDs of tutorials that other code refers to. BarrelRacingManager and FlagChaseManager have those of their races.</summary>
    public const string Film = "Intro_Cutscene", FirstHorse = "Intro_ChooseHorse", FirstOutfit = "Intro_Dress",
        FirstRide = "RescueHorse_FirstRide", GateTalk = "RescueHorse_POIConvo", FirstScouting = "RescueHorse_PerformScout",
        ThistleTalk = "RescueHorse_ThistleConvo", FirstFriend = "RescueHorse_TransferToRehab",
        RehabSlides = "HorseRehab_OnboardingSlides", FirstRecovery = "HorseRehab_TransferToStables", LastBeforeParting = "Stables_BuyStall",
        LevelTalk = "PlayerLevelUp_IntroConvo", FirstShow = "DressUp_DressUp", LastOfDressUp = "DressUp_CollectComp",
        LastOfTimeTrial = "TimeTrial_Complete", LastOfFirstHour = "FirstHour_OutroConvo", TradingSlides = "Trading_OnboardingSlides";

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
