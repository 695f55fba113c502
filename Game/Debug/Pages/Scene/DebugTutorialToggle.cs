using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Shows whether a lesson is over; pressed, it begins anew or counts as done.</summary>
sealed class DebugTutorialToggle(SuperToggle toggle, ASmartText label) : Component
{
    string m_tutorialId = "";

    public static Box Build(out DebugTutorialToggle tutorial)
    {
        var box = Ui.Toggle("", isOn: false, static _ => { });
        var row = CheatUi.Row("", box);
        var button = box.Get<SuperToggle>()!;
        tutorial = new(button, row.GetBelow<ASmartText>()!);
        button.OnValueChanged = tutorial.OnToggled;
        row.Add(tutorial);
        return row;
    }

    public void Initialise(string tutorialId)
    {
        m_tutorialId = label.Text = toggle.Owner.Name = tutorialId;
        bool isFinished = TutorialManager.Instance.IsTutorialFinished(tutorialId);
        toggle.SetIsOnWithoutNotify(isFinished);
        Show(isFinished);
    }

    void OnToggled(bool isComplete)
    {
        Show(isComplete);
        if (isComplete) TutorialManager.Instance.MarkAndSaveCompleted(m_tutorialId);
        else TutorialManager.Instance.ResetTutorial(m_tutorialId);
    }

    void Show(bool isComplete) => toggle.SetContent(new SuperButtonText(isComplete ? "Complete" : "Not Complete"));
}
