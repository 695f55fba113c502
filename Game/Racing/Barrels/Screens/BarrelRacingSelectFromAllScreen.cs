using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Lists all barrel courses by rank.</summary>
sealed class BarrelRacingSelectFromAllScreen : AGameModeScreen
{
    const int FTUE_STEPS = 3;

    static readonly Prefab s_ftueCard = Prefab.Of(BarrelRacingFTUECardUI.BuildLarge), s_standardCard = Prefab.Of(BarrelRacingCardUI.Build);

    readonly List<List<BarrelRacingManager.CourseData>?> m_sortedCourses = [];
    readonly Box m_rosette = RaceRanks.Rosette(52);
    readonly Box m_communityLevel = Ui.Heading(Words.Of("race.rank.easy", 4), TextSize.Heading);
    readonly BarrelRacingLockedCalloutUI m_lockedCallout = BarrelRacingLockedCalloutUI.Build();
    bool m_anySubscriberCourses;

    protected override AGameModeLockedCallout LockedCallout => m_lockedCallout;
    static BarrelRacingManager Races => BarrelRacingManager.Instance;

    [Scene("BarrelRacingSelectFromAllScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingSelectFromAllScreen { MenuFrameState = RaceFrame.AroundChoice };
        scene.AddPage(screen, "barrels.all.title", screen.Page(new("Rank")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Left },
            screen.m_rosette, screen.m_communityLevel, Ui.IconButton("info", screen.OnRankInfoPressed, "About ranks"),
        }));
    }

    /// <summary>Sorts courses by the number of stars that unlocks them.</summary>
    public static int CourseSorter(BarrelRaceDef a, BarrelRaceDef b, bool isSubscribed)
    {
        if (a.StarsToUnlock != b.StarsToUnlock) return a.StarsToUnlock.CompareTo(b.StarsToUnlock);
        if (a.TotalBarrels != b.TotalBarrels) return a.TotalBarrels.CompareTo(b.TotalBarrels);
        if (!isSubscribed && a.IsSubscriberOnly != b.IsSubscriberOnly) return a.IsSubscriberOnly.CompareTo(b.IsSubscriberOnly);
        return string.Compare(a.BarrelRacingID, b.BarrelRacingID, StringComparison.InvariantCultureIgnoreCase);
    }

    public void OnRankInfoPressed() => BarrelRacingRankInfoPopup.Launch();

    protected override AGameModeTabUI BuildTab() => BarrelRacingSelectCourseTabUI.Build();

    protected override bool BuildFeaturedData(List<GameModeCardData> cards)
    {
        if (IsTutorialComplete()) return false;
        for (int i = 0; i < FTUE_STEPS; i++) cards.Add(new(i, s_ftueCard));
        return true;
    }

    protected override bool BuildCardData(List<IReadOnlyList<GameModeCardData>?> tabs)
    {
        m_sortedCourses.Clear();
        m_anySubscriberCourses = false;
        if (!IsTutorialComplete()) return false;
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        for (int rank = 0; rank < (int)Difficulties.NumDifficulties; rank++)
        {
            var courses = Races.GetCoursesForDifficulty(rank)?.ToList();
            courses?.Sort((a, b) => CourseSorter(a.Definition, b.Definition, isSubscribed));
            m_sortedCourses.Add(courses);
            tabs.Add(courses?.Select((_, i) => new GameModeCardData(i, s_standardCard)).ToList());
            m_anySubscriberCourses |= courses?.Exists(course => course.Definition.IsSubscriberOnly) == true;
        }
        return true;
    }

    protected override void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex, GameModeCardData card)
    {
        if (cell is BarrelRacingFTUECardUI lesson) lesson.Initialise(itemIndex, FTUE_STEPS);
        else if (cell is BarrelRacingCardUI course) course.Initialise(m_sortedCourses[CurrentSelectedTab]![card.Index]);
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        PointsCard.Show(GameMode.BarrelRacing, null, NPCCommunityManager.Instance.GetHorse(GameMode.BarrelRacing));
        m_communityLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(GameMode.BarrelRacing, GetUserSkillLevel()));
        RaceRanks.ShowRosette(m_rosette, GetUserSkillLevel());
    }

    protected override void AddListeners() => NPCCommunityManager.Instance.OnEventChanged += RefreshUI;

    protected override void RemoveListeners()
    {
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshUI;
        if (BarrelRacingManager.Exists) Races.TryResetFTUEState();
    }

    protected override void OnScreenBackedOut() => Races.ClearSentImpressions();
    protected override CommunityRacingStyleEventDef? GetStyleEvent() => NPCCommunityManager.Instance.GetStyleEvent(GameMode.BarrelRacing);
    protected override bool IsCommunityEventRewardClaimed() => GameState.Instance.BarrelRacingModel.RewardsClaimed;
    protected override int GetUserSkillLevel() => GameState.Instance.BarrelRacingModel.SkillLevel;
    protected override bool IsTutorialComplete() => Races.IsBarrelRacingFTUECompleted();
    protected override bool AnySubscriberBenefitsAvailable() => m_anySubscriberCourses;
}
