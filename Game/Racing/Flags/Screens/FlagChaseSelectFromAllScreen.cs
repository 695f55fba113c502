using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lists all flag chases by rank, those of the story first.</summary>
sealed class FlagChaseSelectFromAllScreen() : ARaceListScreen<FlagChaseManager.CourseData>(
    GameMode.FlagChase, s_ftueCard, s_standardCard)
{
    static readonly Prefab s_ftueCard = Prefab.Of(FlagChaseFTUECardUI.BuildLarge), s_standardCard = Prefab.Of(FlagChaseCardUI.Build),
        s_featuredEndCard = Prefab.Of(BuildEndCard);

    readonly FlagChaseLockedCalloutUI m_lockedCallout = FlagChaseLockedCalloutUI.Build();
    List<FlagChaseManager.CourseData> m_customCourses = [];
    bool m_inTutorial;

    protected override AGameModeLockedCallout LockedCallout => m_lockedCallout;
    protected override IRaceOffer Races => FlagChaseManager.Instance;

    [Scene("FlagChaseSelectFromAllScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseSelectFromAllScreen { MenuFrameState = RaceFrame.AroundChoice };
        scene.AddPage(screen, "flags.all.title", screen.BuildPage());
    }

    /// <summary>Sorts courses by the number of stars that unlocks them.</summary>
    public static int CourseSorter(FlagChaseRaceDef a, FlagChaseRaceDef b, bool isSubscribed)
    {
        if (a.StarsToUnlock != b.StarsToUnlock) return a.StarsToUnlock.CompareTo(b.StarsToUnlock);
        if (!isSubscribed && a.IsSubscriberOnly != b.IsSubscriberOnly) return a.IsSubscriberOnly.CompareTo(b.IsSubscriberOnly);
        if (a.CompetitorCount != b.CompetitorCount) return a.CompetitorCount.CompareTo(b.CompetitorCount);
        return string.Compare(a.RaceID, b.RaceID, StringComparison.InvariantCultureIgnoreCase);
    }

    public override void OnRankInfoPressed() => FlagChaseRankInfoPopup.Launch();

    protected override AGameModeTabUI BuildTab() => FlagChaseSelectCourseTabUI.Build();

    /// <summary>After the tutorial races, the tab contains the races of the story, if there are any.</summary>
    protected override bool BuildFeaturedData(List<GameModeCardData> cards)
    {
        if (base.BuildFeaturedData(cards)) return true;
        m_customCourses = FlagChaseManager.Instance.GetActiveCustomCourses();
        if (m_customCourses.Count == 0) return false;
        for (int i = 0; i < m_customCourses.Count; i++) cards.Add(new(i, s_standardCard));
        cards.Add(new(m_customCourses.Count, s_featuredEndCard));
        return true;
    }

    protected override IEnumerable<FlagChaseManager.CourseData>? CoursesOf(int rank) =>
        FlagChaseManager.Instance.GetCoursesForDifficulty(rank);

    protected override int Compare(FlagChaseManager.CourseData a, FlagChaseManager.CourseData b, bool isSubscribed) =>
        CourseSorter(a.Race, b.Race, isSubscribed);

    protected override FlagChaseManager.CourseData CourseAt(int index) =>
        CurrentSelectedTab == Featured ? m_customCourses[index] : base.CourseAt(index);

    protected override Task OnShow(FlowContext context)
    {
        m_inTutorial = !IsTutorialComplete();
        return base.OnShow(context);
    }

    /// <summary>Rebuilds the list when the player returns from the last tutorial race.</summary>
    protected override Task OnGainFocus(FlowContext context)
    {
        if (m_inTutorial && IsTutorialComplete())
        {
            RebuildScreen();
            SelectInitialTab(includeFeaturedTab: false);
            m_inTutorial = false;
        }
        return base.OnGainFocus(context);
    }

    protected override void AddListeners()
    {
        if (IsTutorialComplete()) base.AddListeners();
    }

    protected override void RemoveListeners()
    {
        base.RemoveListeners();
        if (FlagChaseManager.Exists) FlagChaseManager.Instance.TryResetFTUEState();
    }

    protected override void OnScreenBackedOut() => FlagChaseManager.Instance.ClearSentImpressions();

    /// <summary>A card that opens the tabs with the ranks.</summary>
    static Box BuildEndCard()
    {
        var end = new GameModeFeaturedEndCardScrollGridObjectUI { HorizontalAnchor = ScrollGridObject.Anchor.AlignCenter };
        return new("All others", Pin.At(Align.Centre, FlagChaseCardUI.Width, FlagChaseCardUI.Height))
        {
            end, new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = end.OnClicked },
            new Column { Padding = Gap.Roomy, Spacing = Gap.Base, Alignment = Align.Centre },
            Ui.Icon("flag", 140), Ui.Heading(Words.Of("flags.all.others"), TextSize.Heading),
        };
    }
}
