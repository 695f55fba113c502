using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>One of Yolet's three lessons; each opens the next.</summary>
sealed class FlagChaseFTUECardUI : ScrollGridObject
{
    const string TUTORIAL_TARGET_KEY = "FlagChaseSelect.Step{0}Glow";
    /// <summary>What the event of the lessons has counted before them: the third one completes it.</summary>
    const int PointsBefore = 90;
    const float MarkSize = 110;

    readonly FlagChaseComposite m_flagChaseComposite = new();
    readonly Box m_lockedStateUI, m_completedStateUI, m_stepTitleText = Ui.Heading(Words.Of(""), TextSize.Heading),
        m_stepSubtitleText = Ui.Label(Words.Of("barrels.lesson", 1, 3), colour: Palette.Leather),
        m_about = Ui.Text(Words.Of("flags.lesson.1"), TextSize.Small, colour: Palette.InkSoft);
    readonly HxButton m_button;
    readonly TutorialTarget m_tutorialTarget = new("") { Enabled = false };
    FlagChaseManager.CourseData m_courseData = new(new());

    FlagChaseFTUECardUI()
    {
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = OnPress };
        m_lockedStateUI = Mark("lock", "linen");
        m_completedStateUI = Mark("tick", "lakeLight");
    }

    public static Box Build() => Build(FlagChaseCardUI.Width);
    public static Box BuildLarge() => Build(FlagChaseCardUI.LargeWidth);

    static Box Build(float width)
    {
        var card = new FlagChaseFTUECardUI { HorizontalAnchor = Anchor.AlignCenter };
        return new("Lesson card", Pin.At(Align.Centre, width, FlagChaseCardUI.LargeHeight))
        {
            card, card.m_flagChaseComposite, card.m_button, card.m_tutorialTarget,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            FlagCards.Picture(width - 2 * Gap.Base, card.m_lockedStateUI, card.m_completedStateUI),
            card.m_stepSubtitleText, card.m_stepTitleText, card.m_about,
        };
    }

    public void Initialise(int raceIndex, int ftueSteps)
    {
        if (FlagChaseManager.Instance.GetFTUECourseData(raceIndex) is not { } course) return;
        m_courseData = course;
        SetInteractableState(raceIndex);
        FlagChaseManager.Instance.SendImpression(course, HxAnalytics.CountType.Impression);
        m_stepTitleText.Get<LocaliseSmartText>()!.Key = HxStringHelpers.GetFlagChaseName(course.Race.RaceID, translated: false);
        m_stepSubtitleText.Get<LocaliseSmartText>()!.UpdateParameters(raceIndex + 1, ftueSteps);
        m_about.Get<LocaliseSmartText>()!.Key = $"flags.lesson.{raceIndex + 1}";
        m_tutorialTarget.SetTargetTag(string.Format(null, TUTORIAL_TARGET_KEY, raceIndex), isArrayElement: false);
        m_tutorialTarget.Enabled = true;
        m_flagChaseComposite.Show(course);
    }

    public void SetInteractableState(int raceIndex)
    {
        bool first = HxTutorialManager.Instance.IsTutorialCompleted(FlagChaseManager.FTUE_RACE_ONE_ID),
            second = HxTutorialManager.Instance.IsTutorialCompleted(FlagChaseManager.FTUE_RACE_TWO_ID);
        (bool isLocked, bool isDone) = raceIndex switch
        {
            0 => (false, first),
            1 => (!first, second),
            _ => (!second, false),
        };
        (m_lockedStateUI.Active, m_completedStateUI.Active, m_button.Interactable) = (isLocked, isDone, !isLocked && !isDone);
    }

    public void Reset()
    {
        m_tutorialTarget.Enabled = false;
        m_tutorialTarget.SetTargetTag("", isArrayElement: false);
    }

    /// <summary>The lessons show what an event is, too: nearly all of it is there already.</summary>
    public void OnPress()
    {
        FlagChaseManager.Instance.SendImpression(m_courseData, HxAnalytics.CountType.Click);
        FlagChaseManager.Instance.SetCurrentRace(m_courseData, validate: false);
        NPCCommunityManager.Instance.SaveCosmeticsOverride(GameMode.FlagChase, null);
        var model = GameState.Instance.FlagChasesModel;
        (model.RewardsClaimed, model.CurrentCommunityPoints) = (false, PointsBefore);
        FlowManager.Instance.Trigger("FlagChaseOverviewScreen");
    }

    protected override void OnDisable() => Reset();

    static Box Mark(string icon, string ground) => new(icon, Pin.At(Align.Centre, MarkSize, MarkSize), active: false)
    {
        Ui.Portrait(icon, MarkSize, ground),
    };
}
