/// <summary>Lists all barrel courses by rank.</summary>
sealed class BarrelRacingSelectFromAllScreen() : ARaceListScreen<BarrelRacingManager.CourseData>(
    GameMode.BarrelRacing, s_ftueCard, s_standardCard)
{
    static readonly Prefab s_ftueCard = Prefab.Of(BarrelRacingFTUECardUI.BuildLarge), s_standardCard = Prefab.Of(BarrelRacingCardUI.Build);

    readonly BarrelRacingLockedCalloutUI m_lockedCallout = BarrelRacingLockedCalloutUI.Build();

    protected override AGameModeLockedCallout LockedCallout => m_lockedCallout;
    protected override IRaceOffer Races => BarrelRacingManager.Instance;

    [Scene("BarrelRacingSelectFromAllScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingSelectFromAllScreen { MenuFrameState = RaceFrame.AroundChoice };
        scene.AddPage(screen, "barrels.all.title", screen.BuildPage());
    }

    /// <summary>Sorts courses by the number of stars that unlocks them.</summary>
    public static int CourseSorter(BarrelRaceDef a, BarrelRaceDef b, bool isSubscribed)
    {
        if (a.StarsToUnlock != b.StarsToUnlock) return a.StarsToUnlock.CompareTo(b.StarsToUnlock);
        if (a.TotalBarrels != b.TotalBarrels) return a.TotalBarrels.CompareTo(b.TotalBarrels);
        if (!isSubscribed && a.IsSubscriberOnly != b.IsSubscriberOnly) return a.IsSubscriberOnly.CompareTo(b.IsSubscriberOnly);
        return string.Compare(a.BarrelRacingID, b.BarrelRacingID, StringComparison.InvariantCultureIgnoreCase);
    }

    public override void OnRankInfoPressed() => BarrelRacingRankInfoPopup.Launch();

    protected override AGameModeTabUI BuildTab() => BarrelRacingSelectCourseTabUI.Build();
    protected override IEnumerable<BarrelRacingManager.CourseData>? CoursesOf(int rank) =>
        BarrelRacingManager.Instance.GetCoursesForDifficulty(rank);

    protected override int Compare(BarrelRacingManager.CourseData a, BarrelRacingManager.CourseData b, bool isSubscribed) =>
        CourseSorter(a.Definition, b.Definition, isSubscribed);

    protected override void RemoveListeners()
    {
        base.RemoveListeners();
        if (BarrelRacingManager.Exists) BarrelRacingManager.Instance.TryResetFTUEState();
    }

    protected override void OnScreenBackedOut() => BarrelRacingManager.Instance.ClearSentImpressions();
}
