using static BarrelRacingManager;

/// <summary>Shows a barrel race before the start: the course, the rewards, and the horse.</summary>
sealed class BarrelRacingOverviewScreen() : ARaceOverviewScreen(
    GameMode.BarrelRacing, HorseTraitsManager.TraitActiveContext.BarrelRacing, "ready_barrels")
{
    readonly BarrelRaceComposite m_barrelRaceComposite = new();
    CourseData m_currentCourse = new(new());

    protected override IRaceOffer? Races => BarrelRacingManager.Exists ? Manager : null;
    protected override Course Current => new(Race.BarrelRacingID, m_currentCourse.TagList, Race.MaxRewardID, Race.IsSubscriberOnly);
    protected override float ShareOfBareWin => BarrelRacingManager.GetRewardMultiplierForStarIncrements(STAR_INCREMENTS_REQUIRED_FOR_WIN)
        * (Race.IsSubscriberOnly ? BalancingSettings.Instance.BarrelRacing.SubscriberRaceRewardsMultiplier : 1);
    protected override bool AreLessonsFree => true;

    static BarrelRacingManager Manager => BarrelRacingManager.Instance;
    BarrelRaceDef Race => m_currentCourse.Definition;

    [Scene("BarrelRacingOverviewScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingOverviewScreen();
        scene.AddPage(screen, "barrels.title", screen.Page(screen.m_barrelRaceComposite, BarrelCards.Picture(PictureWidth),
            BarrelCards.Name(TextSize.Title), BarrelCards.Facts(), BarrelCards.Best()));
    }

    [Tour("BarrelRacingOverviewScreen", From = "BarrelRacingSelectScreen")]
    internal static object? BaleWaltz()
    {
        Manager.SetCurrentRace(new(BalancingManager.Get<BarrelRacesTable>().Get("bale_waltz")!), validate: false);
        return null;
    }

    protected override void TakeCourse() => m_currentCourse = Manager.CurrentCourseData;
    protected override void ShowCourse() => m_barrelRaceComposite.Show(m_currentCourse);

    protected override void Play(PlayerHorseModel? dressed)
    {
        if (!Manager.IsCourseAvailable(m_currentCourse, out _)) return;
        Manager.SendImpression(Race, HxAnalytics.CountType.Conversion);
        Manager.PlayBarrelRace(dressed);
    }

    protected override void OpenCloset(PlayerHorseModel horse) =>
        NPCCommunityCosmeticsScreen.LaunchBarrelRace(horse, HxFlowManager.TRANSITION_LOADING_SCREEN);
}
