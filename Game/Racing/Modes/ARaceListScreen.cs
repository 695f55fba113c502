using Quorvik.UI;

/// <summary>Lists all courses of barrel races or flag chases by rank, and the three tutorial races until they are complete.</summary>
abstract class ARaceListScreen<TCourse>(GameMode mode, Prefab ftueCard, Prefab standardCard) : AGameModeScreen
    where TCourse : class, IRaceCourse
{
    const int FTUE_STEPS = 3;

    readonly List<List<TCourse>?> m_sortedCourses = [];
    readonly Box m_rosette = RaceRanks.Rosette(52), m_communityLevel = Ui.Heading(RaceRanks.Name(mode, 0), TextSize.Heading);
    bool m_anySubscriberCourses;

    protected abstract IRaceOffer Races { get; }

    public abstract void OnRankInfoPressed();

    /// <summary>Builds the page with the player's rank above it.</summary>
    protected Box BuildPage() => Page(new("Rank")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left },
        m_rosette, m_communityLevel, Ui.IconButton("info", OnRankInfoPressed, "About ranks"),
    });

    /// <summary>The enabled courses of a rank in any order; null when there are none.</summary>
    protected abstract IEnumerable<TCourse>? CoursesOf(int rank);
    protected abstract int Compare(TCourse a, TCourse b, bool isSubscribed);
    protected virtual TCourse CourseAt(int index) => m_sortedCourses[CurrentSelectedTab]![index];

    protected override bool BuildFeaturedData(List<GameModeCardData> cards)
    {
        if (IsTutorialComplete()) return false;
        for (int i = 0; i < FTUE_STEPS; i++) cards.Add(new(i, ftueCard));
        return true;
    }

    protected override bool BuildCardData(List<IReadOnlyList<GameModeCardData>?> tabs)
    {
        m_sortedCourses.Clear();
        if (!IsTutorialComplete()) return false;
        bool isSubscribed = SubscriptionsManager.Instance.IsSubscribed;
        for (int rank = 0; rank < (int)Difficulties.NumDifficulties; rank++)
        {
            var courses = CoursesOf(rank)?.ToList();
            courses?.Sort((a, b) => Compare(a, b, isSubscribed));
            m_sortedCourses.Add(courses);
            tabs.Add(courses?.Select((_, i) => new GameModeCardData(i, standardCard)).ToList());
            m_anySubscriberCourses |= courses?.Exists(static course => course.IsSubscriberCourse) == true;
        }
        return true;
    }

    protected override void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex, GameModeCardData card)
    {
        if (cell is ARaceFTUECardUI lesson) lesson.Initialise(itemIndex, FTUE_STEPS);
        else if (cell is ARaceCardUI<TCourse> course) course.Initialise(CourseAt(card.Index));
    }

    protected override void RefreshUI()
    {
        base.RefreshUI();
        PointsCard.Show(mode, null, NPCCommunityManager.Instance.GetHorse(mode));
        m_communityLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(mode, GetUserSkillLevel()));
        RaceRanks.ShowRosette(m_rosette, GetUserSkillLevel());
    }

    protected override void AddListeners() => NPCCommunityManager.Instance.OnEventChanged += RefreshUI;

    protected override void RemoveListeners()
    {
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshUI;
    }

    protected override CommunityRacingStyleEventDef? GetStyleEvent() => NPCCommunityManager.Instance.GetStyleEvent(mode);
    protected override bool IsCommunityEventRewardClaimed() => Races.Progress.RewardsClaimed;
    protected override int GetUserSkillLevel() => Races.Progress.SkillLevel;
    protected override bool IsTutorialComplete() => Races.IsLearned;
    protected override bool AnySubscriberBenefitsAvailable() => m_anySubscriberCourses;
}
