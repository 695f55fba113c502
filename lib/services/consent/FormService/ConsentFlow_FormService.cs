namespace Quorvik.Consent.FormService;

/// <summary>Shows the form of the consent-form service.</summary>
public sealed class ConsentFlow_FormService : IConsentFlow
{
    public async Task<ConsentFlowResult> DoConsentFlow(ConsentContext context)
    {
        if (ConsentManager.Instance.MainProvider is { } provider) await provider.ShowNativeConsentForm();
        if (ATTConsent.RequiresATT && ATTConsent.IsATTAvailable) await ATTConsent.RequestAuthorisation();
        return ConsentFlowResult.None;
    }
}
