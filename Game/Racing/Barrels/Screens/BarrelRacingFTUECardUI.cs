using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>One of Yolet's three lessons; each opens the next.</summary>
sealed class BarrelRacingFTUECardUI : ScrollGridObject
{
    const string TUTORIAL_TARGET_KEY = "BarrelRacingSelect.Step{0}Glow", TUTORIAL_COURSE_KEY = "onboarding_course_0{0}";

    const float MarkSize = 110;

    readonly BarrelRaceComposite m_barrelRaceComposite = new();
    readonly Box m_lockedStateUI, m_completedStateUI, m_stepSubtitleText =
        Ui.Label(Words.Of("barrels.lesson", 1, 3), colour: Palette.Leather),
        m_about = Ui.Text(Words.Of("barrels.lesson.1"), TextSize.Small, colour: Palette.InkSoft);
    readonly HxButton m_button;
    readonly TutorialTarget m_tutorialTarget = new("") { Enabled = false };
    BarrelRacingManager.CourseData m_courseData = new(new());

    BarrelRacingFTUECardUI()
    {
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = OnPress };
        m_lockedStateUI = Mark("lock", "linen");
        m_completedStateUI = Mark("tick", "lakeLight");
    }

    public static Box Build() => Build(BarrelRacingCardUI.Width);
    public static Box BuildLarge() => Build(BarrelRacingCardUI.LargeWidth);

    static Box Build(float width)
    {
        var card = new BarrelRacingFTUECardUI { HorizontalAnchor = Anchor.AlignCenter };
        return new("Lesson card", Pin.At(Align.Centre, width, BarrelRacingCardUI.LargeHeight))
        {
            card, card.m_barrelRaceComposite, card.m_button, card.m_tutorialTarget,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            BarrelCards.Picture(width - 2 * Gap.Base, card.m_lockedStateUI, card.m_completedStateUI),
            card.m_stepSubtitleText, BarrelCards.Name(), card.m_about,
        };
    }

    public void Initialise(int raceIndex, int ftueSteps)
    {
        var course = BalancingManager.Get<BarrelRacesTable>().Get(string.Format(null, TUTORIAL_COURSE_KEY, raceIndex + 1)) ?? new();
        var tags = raceIndex == 2 ? BalancingManager.Get<TagListTable>().Get(BarrelRacingManager.Instance.FTUETagListID) : null;
        m_courseData = new(course, tags);
        SetInteractableState(raceIndex);
        BarrelRacingManager.Instance.SendImpression(course, HxAnalytics.CountType.Impression);
        m_stepSubtitleText.Get<LocaliseSmartText>()!.UpdateParameters(raceIndex + 1, ftueSteps);
        m_about.Get<LocaliseSmartText>()!.Key = $"barrels.lesson.{raceIndex + 1}";
        m_tutorialTarget.SetTargetTag(string.Format(null, TUTORIAL_TARGET_KEY, raceIndex), isArrayElement: false);
        m_tutorialTarget.Enabled = true;
        m_barrelRaceComposite.Show(m_courseData);
    }

    public void SetInteractableState(int raceIndex)
    {
        bool first = HxTutorialManager.Instance.IsTutorialCompleted(BarrelRacingManager.FTUE_COURSE_ONE_ID),
            second = HxTutorialManager.Instance.IsTutorialCompleted(BarrelRacingManager.FTUE_COURSE_TWO_ID);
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

    public void OnPress()
    {
        BarrelRacingManager.Instance.SetCurrentRace(m_courseData, validate: false);
        FlowManager.Instance.Trigger("BarrelRacingOverviewScreen");
    }

    protected override void OnDisable() => Reset();

    static Box Mark(string icon, string ground) => new(icon, Pin.At(Align.Centre, MarkSize, MarkSize), active: false)
    {
        Ui.Portrait(icon, MarkSize, ground),
    };
}
