using Quorvik.Consent.FormService;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Consent.Velqor;

/// <summary>Shows the studio's own consent popup.</summary>
public sealed class ConsentFlow_Velqor : IConsentFlow
{
    public async Task<ConsentFlowResult> DoConsentFlow(ConsentContext context)
    {
        if (ATTConsent.RequiresATT && !ATTConsent.IsATTAvailable) return ConsentFlowResult.None;
        if (ATTConsent.RequiresATT && ConsentManager.Instance.GetConsentProvider<ConsentProvider_FormService>()?.IsFormAvailable() == true)
        {
            Log.Info(LogID.CONSENT, "[ConsentFlow_Velqor] The form service explains what tracking is.");
            await ATTConsent.RequestAuthorisation();
            return ConsentFlowResult.Declined;
        }
        Log.Info(LogID.CONSENT, "[ConsentFlow_Velqor] Using regular Velqor consent flow.");
        return await Ask(context);
    }

    /// <summary>If the popup can't be shown, the answer is no.</summary>
    static async Task<ConsentFlowResult> Ask(ConsentContext context)
    {
        var page = ConsentManager.Instance.ConsentPopup?.Invoke();
        if (page?.Get<VelqorConsentPopup>() is not { } popup)
        {
            Log.Error(LogID.CONSENT, "[ConsentFlow_Velqor] There is no {0} to ask with.", nameof(VelqorConsentPopup));
            page?.Destroy();
            return ConsentFlowResult.Declined;
        }
        bool isAnswered = false;
        var shown = SystemPage.Show(page, static () => { }, () => isAnswered);
        var result = await popup.OpenPopup(context, autoClose: false);
        if (ATTConsent.RequiresATT)
        {
            await ATTConsent.RequestAuthorisation();
            result = ConsentFlowResult.Declined;
        }
        isAnswered = true;
        await shown;
        return result;
    }
}
