namespace Quorvik.Consent;

/// <summary>Asks for the player's age. The game derives its own popup from this class.</summary>
public abstract class AgeGatePopup : Component
{
    AgeGateContext? m_context;

    /// <summary>Returns the age. The player can't skip the question.</summary>
    /// <param name="autoClose">True hides the popup after the answer.</param>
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
