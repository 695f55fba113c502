using Quorvik.TreeFlowManager;

/// <summary>The card of a tutorial race.</summary>
sealed class BarrelRacingFTUECardUI() : ARaceFTUECardUI(BarrelRacingManager.FTUE_COURSE_ONE_ID, BarrelRacingManager.FTUE_COURSE_TWO_ID,
    "barrels.lesson", "BarrelRacingSelect")
{
    const string TUTORIAL_COURSE_KEY = "onboarding_course_0{0}";

    readonly BarrelRaceComposite m_barrelRaceComposite = new();
    BarrelRacingManager.CourseData m_courseData = new(new());

    public static Box BuildLarge() => Build(BarrelRacingCardUI.LargeWidth);

    static Box Build(float width)
    {
        var card = new BarrelRacingFTUECardUI { HorizontalAnchor = Anchor.AlignCenter };
        return Build(card, width, BarrelRacingCardUI.LargeHeight, card.m_barrelRaceComposite,
            BarrelCards.Picture(width - 2 * Gap.Base, card.m_lockedStateUI, card.m_completedStateUI), BarrelCards.Name());
    }

    public override void Initialise(int raceIndex, int ftueSteps)
    {
        base.Initialise(raceIndex, ftueSteps);
        var course = BalancingManager.Get<BarrelRacesTable>().Get(string.Format(null, TUTORIAL_COURSE_KEY, raceIndex + 1)) ?? new();
        var tags = raceIndex == 2 ? BalancingManager.Get<TagListTable>().Get(BarrelRacingManager.Instance.FTUETagListID) : null;
        m_courseData = new(course, tags);
        BarrelRacingManager.Instance.SendImpression(course, HxAnalytics.CountType.Impression);
        m_barrelRaceComposite.Show(m_courseData);
    }

    public override void OnPress()
    {
        BarrelRacingManager.Instance.SetCurrentRace(m_courseData, validate: false);
        FlowManager.Instance.Trigger("BarrelRacingOverviewScreen");
    }
}
