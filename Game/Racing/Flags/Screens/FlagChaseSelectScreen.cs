using Quorvik.Localisation;

/// <summary>The available flag chases, with the player's rank and the event of the week.</summary>
sealed class FlagChaseSelectScreen : ARaceSelectScreen
{
    readonly FlagChaseScrollGrid m_scrollGrid;

    FlagChaseSelectScreen()
        : base(GameMode.FlagChase, FlagChaseScrollGrid.Build(out var grid), Words.Of("flags.rank.easy")) => m_scrollGrid = grid;

    protected override IRaceOffer? Races => FlagChaseManager.Exists ? FlagChaseManager.Instance : null;
    protected override bool FollowsEvents => FlagChaseManager.Instance.IsFlagChaseFTUECompleted();

    [Scene("FlagChaseSelectScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseSelectScreen();
        scene.AddPage(screen, "modes.flags", screen.Page("flags.select.yolet", FlagChaseManager.FTUE_RACE_ONE_ID,
            FlagChaseManager.FTUE_RACE_TWO_ID, FlagChaseManager.FTUE_RACE_THREE_ID, FlagChaseManager.FTUE_FINAL_STEP_ID));
    }

    public override void RefreshIVIPressed() => IVIManager.LaunchPopup(IVIReward.FlagChaseRefresh);
    public override void OnRankInfoPressed() => FlagChaseRankInfoPopup.Launch();
    public override void AllCoursesPressed() => Trigger("FlagChaseSelectFromAllScreen");
    protected override void ShowCourses() => m_scrollGrid.Init(FlagChaseManager.Instance.GetCurrentAvailableCourses());
    protected override LocalisedValue Rank(int skillLevel) => RaceRanks.Name(GameMode.FlagChase, skillLevel);
}
