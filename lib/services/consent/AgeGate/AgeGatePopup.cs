namespace Quorvik.Consent;

/// <summary>Asks for the player's age; a game makes its own of it.</summary>
public abstract class AgeGatePopup : Component
{
    AgeGateContext? m_context;

    /// <summary>Ends with the age, and only with one: there is no way around the question.</summary>
    /// <param name="autoClose">The popup hides when it has been answered.</param>
    public virtual async Task<int> OpenPopup(AgeGateContext context, bool autoClose)
    {
        m_context = context;
        await Loop.Until(() => context.AgeIndex >= 0, DestroyToken);
        if (autoClose) Owner.Active = false;
        return context.AgeIndex;
    }

    public void Button_SetAgeBracketIndex(int age) => m_context?.AgeIndex = age;
    public void Button_ManageConsent() => ConsentManager.Instance.OpenManageConsentLink();
    public void Button_PrivacyPolicy() => ConsentManager.Instance.OpenPrivacyPolicyLink();
}
