using Quorvik.TreeFlowManager;

/// <summary>The card of a tutorial race.</summary>
sealed class FlagChaseFTUECardUI() : ARaceFTUECardUI(FlagChaseManager.FTUE_RACE_ONE_ID, FlagChaseManager.FTUE_RACE_TWO_ID,
    "flags.lesson", "FlagChaseSelect")
{
    /// <summary>The points that the event of the tutorials starts with, so that the third race reaches its goal.</summary>
    const int PointsBefore = 90;

    readonly FlagChaseComposite m_flagChaseComposite = new();
    readonly Box m_stepTitleText = Ui.Heading(Words.Of(""), TextSize.Heading);
    FlagChaseManager.CourseData m_courseData = new(new());

    public static Box BuildLarge() => Build(FlagChaseCardUI.LargeWidth);

    static Box Build(float width)
    {
        var card = new FlagChaseFTUECardUI { HorizontalAnchor = Anchor.AlignCenter };
        return Build(card, width, FlagChaseCardUI.LargeHeight, card.m_flagChaseComposite,
            FlagCards.Picture(width - 2 * Gap.Base, card.m_lockedStateUI, card.m_completedStateUI), card.m_stepTitleText);
    }

    public override void Initialise(int raceIndex, int ftueSteps)
    {
        if (FlagChaseManager.Instance.GetFTUECourseData(raceIndex) is not { } course) return;
        base.Initialise(raceIndex, ftueSteps);
        m_courseData = course;
        FlagChaseManager.Instance.SendImpression(course, HxAnalytics.CountType.Impression);
        m_stepTitleText.Get<LocaliseSmartText>()!.Key = HxStringHelpers.GetFlagChaseName(course.Race.RaceID, translated: false);
        m_flagChaseComposite.Show(course);
    }

    public override void OnPress()
    {
        FlagChaseManager.Instance.SendImpression(m_courseData, HxAnalytics.CountType.Click);
        FlagChaseManager.Instance.SetCurrentRace(m_courseData, validate: false);
        NPCCommunityManager.Instance.SaveCosmeticsOverride(GameMode.FlagChase, null);
        var model = GameState.Instance.FlagChasesModel;
        (model.RewardsClaimed, model.CurrentCommunityPoints) = (false, PointsBefore);
        FlowManager.Instance.Trigger("FlagChaseOverviewScreen");
    }
}
