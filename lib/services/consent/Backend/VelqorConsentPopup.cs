using Quorvik.UI;

namespace Quorvik.Consent.Velqor;

/// <summary>
/// Asks for consent with the backend's text. It has buttons for yes and no, or a single one if the operating system asks the question
/// itself.
/// </summary>
public class VelqorConsentPopup : Component
{
    ConsentFlowResult m_result;

    public SmartTextPro? BodyText { get; init; }
    public SceneObject? OneButtonLayoutContainer { get; init; }
    public SmartTextPro? OneButtonPromptText { get; init; }
    public SceneObject? TwoButtonLayoutContainer { get; init; }
    public SmartTextPro? TwoButtonPromptText { get; init; }

    /// <summary>Returns the answer.</summary>
    /// <param name="autoClose">True hides the popup after the answer.</param>
    public async Task<ConsentFlowResult> OpenPopup(ConsentContext context, bool autoClose)
    {
        m_result = ConsentFlowResult.None;
        OneButtonLayoutContainer?.Active = context.RequiresATT;
        TwoButtonLayoutContainer?.Active = !context.RequiresATT;
        if (context.LocalisedBodyText.Length > 0) BodyText?.Text = context.LocalisedBodyText.Replace("\\n", "\n");
        if (context.LocalisedButtonText.Length > 0)
        {
            OneButtonPromptText?.Text = context.LocalisedButtonText;
            TwoButtonPromptText?.Text = context.LocalisedButtonText;
        }
        await Loop.Until(() => m_result != ConsentFlowResult.None, DestroyToken);
        if (autoClose) Owner.Active = false;
        return m_result;
    }

    public void Button_Next() => Answer(ConsentFlowResult.Accepted);
    public void Button_Yes() => Answer(ConsentFlowResult.Accepted);
    public void Button_No() => Answer(ConsentFlowResult.Declined);
    public void Button_ManageConsent() => ConsentManager.Instance.OpenManageConsentLink();
    public void Button_PrivacyPolicy() => ConsentManager.Instance.OpenPrivacyPolicyLink();

    /// <summary>Only the first answer counts.</summary>
    void Answer(ConsentFlowResult result)
    {
        if (m_result == ConsentFlowResult.None) m_result = result;
    }
}
