using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lists all flag chases by rank, those of the story first.</summary>
sealed class FlagChaseSelectFromAllScreen : AGameModeScreen
{
    const int FTUE_STEPS = 3;

    static readonly Prefab s_ftueCard = Prefab.Of(FlagChaseFTUECardUI.BuildLarge), s_standardCard = Prefab.Of(FlagChaseCardUI.Build),
        s_featuredEndCard = Prefab.Of(BuildEndCard);

    readonly List<List<FlagChaseManager.CourseData>?> m_sortedCourses = [];
    readonly Box m_rosette = RaceRanks.Rosette(52);
    readonly Box m_communityLevel = Ui.Heading(Words.Of("flags.rank.easy"), TextSize.Heading);
    readonly FlagChaseLockedCalloutUI m_lockedCallout = FlagChaseLockedCalloutUI.Build();
    List<FlagChaseManager.CourseData> m_customCourses = [];
    bool m_anySubscriberCourses, m_inTutorial;

    protected override AGameModeLockedCallout LockedCallout => m_lockedCallout;
    static FlagChaseManager Races => FlagChaseManager.Instance;

    [Scene("FlagChaseSelectFromAllScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseSelectFromAllScreen { MenuFrameState = RaceFrame.AroundChoice };
        scene.AddPage(screen, "flags.all.title", screen.Page(new("Rank")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left },
            screen.m_rosette, screen.m_communityLevel, Ui.IconButton("info", screen.OnRankInfoPressed, "About ranks"),
        }));
    }

    /// <summary>Sorts courses by the number of stars that unlocks them.</summary>
    public static int CourseSorter(FlagChaseRaceDef a, FlagChaseRaceDef b, bool isSubscribed)
    {
        if (a.StarsToUnlock != b.StarsToUnlock) return a.StarsToUnlock.CompareTo(b.StarsToUnlock);
        if (!isSubscribed && a.IsSubscriberOnly != b.IsSubscriberOnly) return a.IsSubscriberOnly.CompareTo(b.IsSubscriberOnly);
        if (a.CompetitorCount != b.CompetitorCount) return a.CompetitorCount.CompareTo(b.CompetitorCount);
        return string.Compare(a.RaceID, b.RaceID, StringComparison.InvariantCultureIgnoreCase);
    }

    public void OnRankInfoPressed() => FlagChaseRankInfoPopup.Launch();

    protected override AGameModeTabUI BuildTab() => FlagChaseSelectCourseTabUI.Build();

    protected override bool BuildFeaturedData(List<GameModeCardData> cards)
    {
        if (!IsTutorialComplete())
        {
            for (int i = 0; i < FTUE_STEPS; i++) cards.Add(new(i, s_ftueCard));
            return true;
        }
        m_customCourses = Races.GetActiveCustomCourses();
        if (m_customCourses.Count == 0) return false;
        for (int i = 0; i < m_customCourses.Count; i++) cards.Add(new(i, s_standardCard));
        cards.Add(new(m_customCourses.Count, s_featuredEndCard));
        return true;
    }

    protected override bool BuildCardData(List<IReadOnlyList<GameModeCardData>?> tabs)
    {
        m_sortedCourses.Clear();
        if (!IsTutorialComplete()) return false;
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        for (int rank = 0; rank < (int)Difficulties.NumDifficulties; rank++)
        {
            var courses = Races.GetCoursesForDifficulty(rank)?.ToList();
            courses?.Sort((a, b) => CourseSorter(a.Race, b.Race, isSubscribed));
            m_sortedCourses.Add(courses);
            tabs.Add(courses?.Select((_, i) => new GameModeCardData(i, s_standardCard)).ToList());
            m_anySubscriberCourses |= courses?.Exists(course => course.IsSubscriberCourse) == true;
        }
        return true;
    }

    protected override void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex, GameModeCardData card)
    {
        if (cell is FlagChaseFTUECardUI lesson) lesson.Initialise(itemIndex, FTUE_STEPS);
        else if (cell is FlagChaseCardUI course)
            course.Initialise((CurrentSelectedTab == Featured ? m_customCourses : m_sortedCourses[CurrentSelectedTab]!)[card.Index]);
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        PointsCard.Show(GameMode.FlagChase, null, NPCCommunityManager.Instance.GetHorse(GameMode.FlagChase));
        m_communityLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(GameMode.FlagChase, GetUserSkillLevel()));
        RaceRanks.ShowRosette(m_rosette, GetUserSkillLevel());
    }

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
        if (IsTutorialComplete()) NPCCommunityManager.Instance.OnEventChanged += RefreshUI;
    }

    protected override void RemoveListeners()
    {
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshUI;
        if (FlagChaseManager.Exists) Races.TryResetFTUEState();
    }

    protected override void OnScreenBackedOut() => Races.ClearSentImpressions();
    protected override CommunityRacingStyleEventDef? GetStyleEvent() => NPCCommunityManager.Instance.GetStyleEvent(GameMode.FlagChase);
    protected override bool IsCommunityEventRewardClaimed() => GameState.Instance.FlagChasesModel.RewardsClaimed;
    protected override int GetUserSkillLevel() => GameState.Instance.FlagChasesModel.SkillLevel;
    protected override bool IsTutorialComplete() => Races.IsFlagChaseFTUECompleted();
    protected override bool AnySubscriberBenefitsAvailable() => m_anySubscriberCourses;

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
