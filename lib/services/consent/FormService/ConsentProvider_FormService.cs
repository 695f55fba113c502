using Quorvik.Backend;
using Quorvik.Consent.Specs;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Consent.FormService;

/// <summary>Gets the player's consent from the consent-form service, which shows its own form.</summary>
public sealed class ConsentProvider_FormService : AConsentProvider
{
    readonly IConsentFormService m_service;
    int m_consentStatus;
    bool m_waitingForInitialize, m_waitingForForm, m_waitingForStatusChange;

    public ConsentProvider_FormService(IConsentFormService service, IConsentFlow consentFlow, IConsentLinkOpener? linkOpener)
        : base(consentFlow, linkOpener)
    {
        m_service = service;
        m_service.Values.Load();
    }

    public override ConsentGatheringStatus ConsentStatus =>
        m_consentStatus is >= 1 and <= 3 ? (ConsentGatheringStatus)m_consentStatus : ConsentGatheringStatus.UNKNOWN;

    public bool IsFormAvailable() => m_service.IsFormAvailable;

    public override void Initialise(IOnlineServiceManager? velqorManager, string platform)
    {
        base.Initialise(velqorManager, platform);
        m_service.OnStatusChanged(OnConsentStatusChange);
    }

    public override async Task<bool> RequestLatestConsentInformation()
    {
        Log.Info(LogID.CONSENT, "[FormService] RequestLatestConsentInformation start [status:{0}]", ConsentStatus);
        bool result = await RequestLatestConsentInformationInternal();
        Log.Info(LogID.CONSENT, "[FormService] RequestLatestConsentInformation end [status:{0}, initialised:{1}]",
            ConsentStatus, m_service.IsInitialised);
        return result;
    }

    public override Task DoConsentFlow() => ConsentFlow.DoConsentFlow(new($"{PolicyType}"));

    /// <summary>Completes when the form is closed and the answer has arrived.</summary>
    public override async Task ShowNativeConsentForm()
    {
        m_waitingForForm = m_waitingForStatusChange = true;
        LogForm("start");
        m_service.ShowForm(() => m_waitingForForm = false);
        await Loop.Until(() => !m_waitingForForm && !m_waitingForStatusChange);
        LogForm("end");
        if (!ATTConsent.RequiresATT || !m_service.IsFormAvailable) return;
        Log.Info(LogID.CONSENT, "[FormService] There is still a form; asking again.");
        await RequestLatestConsentInformationInternal();
        Log.Info(LogID.CONSENT, "[FormService] IsFormAvailable: {0}", m_service.IsFormAvailable);
    }

    /// <summary>Does nothing, because the service stores the answer itself.</summary>
    public override void SendConsentStatus() { }

    public override void OpenManageConsentLink()
    {
        if (m_service.IsFormAvailable) m_service.ShowPrivacyOptions();
        else base.OpenManageConsentLink();
    }

    public override string GetAnalyticsUserStatus()
    {
        if (ATTConsent.RequiresATT) return TCF != null ? "false~false" : "false~none";
        string ads = "none", data = "none";
        if (TCF != null && ConsentStatus == ConsentGatheringStatus.OBTAINED)
        {
            ads = TextOf(TCF.GetConsentStatus(ConsentType.PersonalisedAds));
            data = TextOf(TCF.GetConsentStatus(ConsentType.DataUsage));
        }
        if (GPP != null && ConsentStatus > ConsentGatheringStatus.UNKNOWN) ads = TextOf(!GPP.GetConsentStatus(ConsentType.DoNotSell));
        return $"{ads}~{data}";
    }

    public override bool? GetConsentStatus(ConsentType type) =>
        TCF != null && ConsentStatus == ConsentGatheringStatus.OBTAINED ? TCF.GetConsentStatus(type)
        : GPP != null && ConsentStatus > ConsentGatheringStatus.UNKNOWN ? GPP.GetConsentStatus(type)
        : null;

    public override string DebugOutput() => TCF?.DebugOutput() ?? GPP?.DebugOutput() ?? "";

    static string TextOf(bool? answer) => answer switch { true => "true", false => "false", null => "none" };

    void LogForm(string when) => Log.Info(LogID.CONSENT, "[FormService] Form {0} [form:{1}, statusChange:{2}, status:{3}]",
        when, m_waitingForForm, m_waitingForStatusChange, ConsentStatus);

    /// <summary>REQUIRED only tells that an answer is still missing.</summary>
    void OnConsentStatusChange(int status)
    {
        if (status == (int)ConsentGatheringStatus.REQUIRED) return;
        Log.Info(LogID.CONSENT, "[FormService] OnConsentStatusChange {0} > {1}", m_consentStatus, status);
        m_waitingForStatusChange = false;
        m_consentStatus = status;
        // If the player changes an answer later, pass it on at once.
        if (ConsentManager.Exists && ConsentManager.Instance.IsInitialised) ConsentManager.Instance.PropagateConsentStatus().Forget();
    }

    async Task<bool> RequestLatestConsentInformationInternal()
    {
        m_waitingForInitialize = true;
        m_service.RequestInformation(status => (m_consentStatus, m_waitingForInitialize) = (status, false));
        await Loop.Until(() => !m_waitingForInitialize);
        if (PolicyType == PolicyType.None)
        {
            if (m_service.IsGdprApplicable) (TCF, PolicyType) = (new PolicyIABTCF_FormService(m_service), PolicyType.IABTCF);
            else (GPP, PolicyType) = (new PolicyIABGPP_FormService(m_service), PolicyType.IABGPP);
            Log.Info(LogID.CONSENT, "[FormService] [PolicyType:{0}]", PolicyType);
        }
        RequestResult = m_service.IsInitialised;
        if (!RequestResult) m_consentStatus = (int)ConsentGatheringStatus.NOT_REQUIRED;
        IsObservingPolicyHere = RequestResult && ConsentStatus is ConsentGatheringStatus.REQUIRED or ConsentGatheringStatus.OBTAINED;
        return RequestResult;
    }
}
