using Quorvik.Localisation;

/// <summary>The available barrel races, with the player's rank and the event of the week.</summary>
sealed class BarrelRacingSelectScreen : ARaceSelectScreen
{
    readonly BarrelRacingScrollGrid m_scrollGrid;

    BarrelRacingSelectScreen()
        : base(GameMode.BarrelRacing, BarrelRacingScrollGrid.Build(out var grid), Words.Of("race.rank.easy", 4)) => m_scrollGrid = grid;

    protected override IRaceOffer? Races => BarrelRacingManager.Exists ? BarrelRacingManager.Instance : null;

    [Scene("BarrelRacingSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingSelectScreen();
        scene.AddPage(screen, "barrels.title", screen.Page("barrels.select.yolet", BarrelRacingManager.FTUE_COURSE_ONE_ID,
            BarrelRacingManager.FTUE_COURSE_TWO_ID, BarrelRacingManager.FTUE_COURSE_THREE_ID, BarrelRacingManager.FTUE_FINAL_STEP_ID));
    }

    public override void RefreshIVIPressed() => IVIManager.LaunchPopup(IVIReward.BarrelRacingRefresh);
    public override void OnRankInfoPressed() => BarrelRacingRankInfoPopup.Launch();
    public override void AllCoursesPressed() => Trigger("BarrelRacingSelectFromAllScreen");
    protected override void ShowCourses() => m_scrollGrid.Init(BarrelRacingManager.Instance.GetCurrentAvailableCourses());
    protected override LocalisedValue Rank(int skillLevel) => RaceRanks.Name(GameMode.BarrelRacing, skillLevel);
}
