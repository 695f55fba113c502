/*
 * Shows one question at a time and passes the typed text to the callback given to Ask. Submitting
 * closes the field first, while Cancel drops the callback unheard.
 */
using Quorvik.UI;

namespace Quorvik.Cheat;

/// <summary>Asks for a value; hidden while there is no question.</summary>
public sealed class CheatValueInput(ASmartText label, SmartTextInputField input, SuperButton submitButton) : Component
{
    Action<string>? m_submit;
    bool m_isAsking;

    public void Ask(string question, string value, Action<string> submit, ContentType type)
    {
        m_submit = submit;
        m_isAsking = true;
        Owner.Active = true;
        label.Text = question;
        input.ContentType = type;
        input.SetTextWithoutNotify(value);
        Focus.Select(input.Owner);
    }

    public void Cancel()
    {
        m_submit = null;
        Owner.Active = false;
    }

    protected override void OnCreate()
    {
        submitButton.Clicked = Submit;
        input.OnSubmit = _ => Submit();
        // Ask may come before OnCreate, and its question must then stay visible.
        if (!m_isAsking) Owner.Active = false;
    }

    void Submit()
    {
        // Copied because Cancel clears the field; closing before the call lets the callback ask
        // another question.
        var submit = m_submit;
        Cancel();
        submit?.Invoke(input.Text);
    }
}
