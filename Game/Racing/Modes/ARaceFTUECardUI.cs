using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>The card of one of the three tutorial races; each unlocks the next.</summary>
/// <param name="first">The tutorials after which the second and the third race are unlocked.</param>
/// <param name="about">The text key for the descriptions, without the number of the race.</param>
/// <param name="screen">The name of the screen in tutorials.</param>
abstract class ARaceFTUECardUI(string first, string second, string about, string screen) : ScrollGridObject
{
    const float MarkSize = 110;

    protected readonly Box m_lockedStateUI = Mark("lock", "linen"), m_completedStateUI = Mark("tick", "lakeLight"),
        m_stepSubtitleText = Ui.Label(Words.Of("barrels.lesson", 1, 3), colour: Palette.Leather),
        m_about = Ui.Text(Words.Of($"{about}.1"), TextSize.Small, colour: Palette.InkSoft);
    protected readonly HxButton m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card };
    protected readonly TutorialTarget m_tutorialTarget = new("") { Enabled = false };

    public virtual void Initialise(int raceIndex, int ftueSteps)
    {
        SetInteractableState(raceIndex);
        m_button.Clicked = OnPress;
        m_stepSubtitleText.Get<LocaliseSmartText>()!.UpdateParameters(raceIndex + 1, ftueSteps);
        m_about.Get<LocaliseSmartText>()!.Key = $"{about}.{raceIndex + 1}";
        m_tutorialTarget.SetTargetTag($"{screen}.Step{raceIndex}Glow", isArrayElement: false);
        m_tutorialTarget.Enabled = true;
    }

    public void SetInteractableState(int raceIndex)
    {
        bool hasFirst = HxTutorialManager.Instance.IsTutorialCompleted(first),
            hasSecond = HxTutorialManager.Instance.IsTutorialCompleted(second);
        (bool isLocked, bool isDone) = raceIndex switch
        {
            0 => (false, hasFirst),
            1 => (!hasFirst, hasSecond),
            _ => (!hasSecond, false),
        };
        (m_lockedStateUI.Active, m_completedStateUI.Active, m_button.Interactable) = (isLocked, isDone, !isLocked && !isDone);
    }

    public void Reset()
    {
        m_tutorialTarget.Enabled = false;
        m_tutorialTarget.SetTargetTag("", isArrayElement: false);
    }

    public abstract void OnPress();

    /// <param name="course">Passes the course to all views on the card.</param>
    protected static Box Build(ARaceFTUECardUI card, float width, float height, Component course, Box picture, Box title) =>
        new("Lesson card", Pin.At(Align.Centre, width, height))
        {
            card, course, card.m_button, card.m_tutorialTarget,
            new Column { Padding = new(Gap.Base, Gap.Tight, Gap.Base, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            picture, card.m_stepSubtitleText, title, card.m_about,
        };

    protected override void OnDisable() => Reset();

    static Box Mark(string icon, string ground) => new(icon, Pin.At(Align.Centre, MarkSize, MarkSize), active: false)
    {
        Ui.Portrait(icon, MarkSize, ground),
    };
}
