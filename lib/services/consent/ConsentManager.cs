using Quorvik.Analytics;
using Quorvik.Backend;
using Quorvik.Consent.FormService;
using Quorvik.Consent.Specs;
using Quorvik.Consent.Velqor;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Consent;

/// <summary>
/// Asks for the player's consent through the provider that is responsible, and passes the answers on to the services that depend on them.
/// Call Initialise, then DoAgeGateFlow, then ShowFormIfRequired. After that IsInitialised is true and the answers are valid.
/// </summary>
public sealed partial class ConsentManager : SceneSingleton<ConsentManager>, ICommonSegmentationProvider
{
    const string NoStatus = "none~none";
    static readonly Listeners<Action<ConsentProfile>> s_updated = new();

    List<AConsentProvider> m_providers = [];

    /// <summary>Raised after all services have been told of the answers.</summary>
    public static event Action<ConsentProfile>? ConsentProfileUpdated { add => s_updated.Add(value); remove => s_updated.Remove(value); }

    /// <summary>Creates a popup with a VelqorConsentPopup.</summary>
    public Func<Box>? ConsentPopup { get; init; }
    /// <summary>Creates a popup with an AgeGatePopup.</summary>
    public Func<Box>? AgeGatePopup { get; init; }
    /// <summary>Creates a popup for players who are too young.</summary>
    public Func<Box>? AgeGateFailPopup { get; init; }
    /// <summary>The crash reporting service, which needs the player's consent.</summary>
    public Func<ICrashService?>? MobileAnalytics { get; init; }

    /// <summary>True when all required questions have been answered.</summary>
    public bool ConsentFlowComplete { get; private set; }
    public bool IsUsingAgeGate { get; private set; }
    /// <summary>Null until the age is known.</summary>
    public bool? IsAgeRestrictedUser { get; private set; }
    /// <summary>The provider whose answers are used.</summary>
    public AConsentProvider? MainProvider { get; private set; }

    public bool IsInitialised => ConsentFlowComplete && (!IsUsingAgeGate || IsAgeRestrictedUser != null);
    public ConsentGatheringStatus ConsentGatheringStatus => MainProvider?.ConsentStatus ?? ConsentGatheringStatus.UNKNOWN;
    /// <summary>True if the player must see a notice before a purchase.</summary>
    public bool IsIAPDisclosureEnabled => GetConsentProvider<ConsentProvider_Velqor>()?.IsIAPDisclosureEnabled == true;

    public bool CanEffectivelyShowPersonalisedAds =>
        GetConsentStatus(ConsentType.PersonalisedAds) ?? !GetConsentStatus(ConsentType.DoNotSell) ?? true;

    public string PrivacyPolicyLink => MainProvider?.PrivacyPolicyLink ?? "";
    public string ManageConsentLink => MainProvider?.ManageConsentLink ?? "";
    public string ManageDataLink => MainProvider?.ManageDataLink ?? "";

    /// <summary>The advertising id, or "null" if the player must not be tracked.</summary>
    public string AdvertisingIDProcessed
    {
        get
        {
            if (!IsInitialised)
            {
                Log.Warning(LogID.CONSENT, "Don't use AdvertisingIDProcessed until ConsentManager is initialised.");
                return "null";
            }
            if (IsUsingAgeGate && IsAgeRestrictedUser != false || !CanEffectivelyShowPersonalisedAds) return "null";
            if (ATTConsent.RequiresATT) return ATTConsent.AdvertisingIDProcessed;
            return Parameters.IsAdvertisingTrackingEnabled ? Parameters.AdvertisingID : "null";
        }
    }

    /// <summary>Two values in the form "advertising~data", each "true", "false" or "none".</summary>
    public string AnalyticsUserStatus => IsInitialised && MainProvider is { } provider ? provider.GetAnalyticsUserStatus() : NoStatus;

    public void OpenPrivacyPolicyLink() => MainProvider?.OpenPrivacyPolicyLink();
    public void OpenManageConsentLink() => MainProvider?.OpenManageConsentLink();
    public void OpenManageDataLink() => MainProvider?.OpenManageDataLink();

    public T? GetConsentProvider<T>() where T : AConsentProvider => (T?)m_providers.Find(static one => one.GetType() == typeof(T));

    /// <summary>True means allowed, false refused, null unknown. For DoNotSell, true means that selling is forbidden.</summary>
    public bool? GetConsentStatus(ConsentType type)
    {
        bool? answer = MainProvider?.GetConsentStatus(type);
        bool isForbidden = type == ConsentType.DoNotSell;
        return ATTConsent.RequiresATT && answer != null ? isForbidden : answer;
    }

    /// <summary>Finds out which questions are required, without asking them yet.</summary>
    public async Task<AConsentProvider?> Initialise(List<AConsentProvider> providers, bool useAgeGate)
    {
        if (IsInitialised) return MainProvider;
        (m_providers, IsUsingAgeGate) = (providers, useAgeGate);
        // Removed first, because Initialise may be called again.
        Analytics.Analytics.RemoveSegmentationProvider(this);
        Analytics.Analytics.RegisterSegmentationProvider(this);
        Log.Info(LogID.CONSENT, "InitialiseDontShowForm start");
        if (!await WaitForDependencies()) Log.Error(LogID.CONSENT, "Failed waiting for dependencies");
        await RequestLatestConsentStatus();
        Log.Info(LogID.CONSENT, "InitialiseDontShowForm end");
        Log.Info(LogID.CONSENT, "IsIAPDisclosureEnabled: {0}", IsIAPDisclosureEnabled);
        return MainProvider;
    }

    /// <summary>Returns true if the player is a child. Never completes if the player is too young to play.</summary>
    public async Task<bool> DoAgeGateFlow(AgeGateContext context)
    {
        if (!IsUsingAgeGate)
        {
            await Loop.NextFrame();
            return false;
        }
        await new AgeGateFlow().DoAgeGateFlow(context);
        IsAgeRestrictedUser = context.IsChild;
        return context.IsChild;
    }

    public void OverrideUserAge(int newAge)
    {
        if (!IsUsingAgeGate) return;
        var context = new AgeGateContext { AgeIndex = newAge };
        new AgeGateFlow().OverrideAgeGateFlow(context);
        IsAgeRestrictedUser = context.IsChild;
    }

    /// <summary>Asks for consent if it is required. Children are never asked.</summary>
    public async Task ShowFormIfRequired()
    {
        if (ConsentGatheringStatus == ConsentGatheringStatus.REQUIRED && IsAgeRestrictedUser != true) await ShowConsentForm();
        ConsentFlowComplete = true;
        PropagateConsentStatus().Forget();
        OutputConsentReport();
    }

    public async Task ShowConsentForm()
    {
        Log.Info(LogID.CONSENT, "ShowConsentForm start");
        if (MainProvider is not { } provider) return;
        if (IsAgeRestrictedUser != true && provider.ConsentStatus == ConsentGatheringStatus.REQUIRED)
        {
            Log.Info(LogID.CONSENT, "ShowConsentForm start [status:{0}]", provider.ConsentStatus);
            await provider.DoConsentFlow();
            Log.Info(LogID.CONSENT, "ShowConsentForm end [status:{0}]", provider.ConsentStatus);
            if (provider is ConsentProvider_FormService form && !form.IsFormAvailable())
                MainProvider = GetConsentProvider<ConsentProvider_Velqor>() ?? MainProvider;
        }
        Log.Info(LogID.CONSENT, "ShowConsentForm end");
    }

    public void AttachCommonSegmentationParams(AnalyticEvent analyticEvent) =>
        analyticEvent.AddString("AdvertizingID", AdvertisingIDProcessed);

    protected override void OnDestroy()
    {
        Analytics.Analytics.RemoveSegmentationProvider(this);
        base.OnDestroy();
    }

    /// <summary>Waits for the backend, but only for a limited time. Returns false if it isn't available.</summary>
    async Task<bool> WaitForDependencies()
    {
        var backend = CoreObjectManager.ServiceManager;
        Log.Info(LogID.CONSENT, "WaitForDependencies - start");
        var wait = await Utilities.WaitUntilTimed(() => (backend = CoreObjectManager.ServiceManager) != null, 2);
        Log.Info(LogID.CONSENT, "VelqorManager.Exists: {0} | {1}", wait.Success, wait);
        if (!wait.Success) return false;
        wait = await Utilities.WaitUntilTimed(static () => NetworkState.CurrentState == NetworkState.Status.Online, 2);
        Log.Info(LogID.CONSENT, "NetworkState.CurrentState: {0} | {1}", NetworkState.CurrentState, wait);
        if (!wait.Success) return false;
        wait = await Utilities.WaitUntilTimed(() => backend!.IsReady, 10);
        Log.Info(LogID.CONSENT, "VelqorManager.Instance.IsReady: {0} | {1}", wait.Success, wait);
        if (!wait.Success) return false;
        wait = await Utilities.WaitUntilTimed(() => backend!.GetService<UserService>()?.CurrentUser != null, 15);
        Log.Info(LogID.CONSENT, "UserService.CurrentUser: {0} | {1}", backend!.GetService<UserService>()?.CurrentUser?.VelqorID, wait);
        if (wait.Success) Log.Info(LogID.CONSENT, "WaitForDependencies - end success");
        return wait.Success;
    }

    /// <summary>Updates all providers and chooses the one whose answers are used.</summary>
    public async Task RequestLatestConsentStatus()
    {
        Log.Info(LogID.CONSENT, "RequestLatestConsentInformation start");
        var backend = CoreObjectManager.ServiceManager;
        ATTConsent.Initialise(ConsentService.ConsentPlatformIdentifier);
        foreach (var provider in m_providers) provider.Initialise(backend, ConsentService.ConsentPlatformIdentifier);
        var candidate = NetworkState.CurrentState == NetworkState.Status.Online ? await FindActiveProvider() : null;
        long id = backend?.GetService<UserService>()?.CurrentUser?.VelqorID ?? -1;
        foreach (var provider in m_providers) provider.SetVelqorId(id);
        var form = GetConsentProvider<ConsentProvider_FormService>();
        MainProvider = candidate ?? (form?.IsFormAvailable() == true ? form : GetConsentProvider<ConsentProvider_Velqor>());
        Log.Info(LogID.CONSENT, candidate != null ? "active provider set [MainProvider:{0}]" : "fallback provider set [MainProvider:{0}]",
            MainProvider?.GetType().Name);
        Log.Info(LogID.CONSENT, "RequestLatestConsentInformation end");
    }

    async Task<AConsentProvider?> FindActiveProvider()
    {
        Log.Info(LogID.CONSENT, "platform.RequestLatestConsentInformation start");
        await Task.WhenAll([.. m_providers.Select(static provider => provider.RequestLatestConsentInformation())]);
        Log.Info(LogID.CONSENT, "platform.RequestLatestConsentInformation end");
        var form = GetConsentProvider<ConsentProvider_FormService>();
        var backend = GetConsentProvider<ConsentProvider_Velqor>();
        bool isFormAvailable = form?.IsFormAvailable() == true;
        Log.Info(LogID.CONSENT, "IsFormAvailable: {0}", isFormAvailable);
        bool formObserves = form?.IsObservingPolicyHere == true || isFormAvailable;
        bool backendObserves = backend?.IsObservingPolicyHere == true;
        Log.Info(LogID.CONSENT, "Observing a policy here: form service {0}, backend {1}", formObserves, backendObserves);
        if (formObserves && backendObserves && backend!.GetConsentStatus(ConsentType.DoNotSell) == true && form!.GPP is { } gpp)
        {
            PutIfAbsent(gpp, IABGPP.SectionKey, "-1");
            PutIfAbsent(gpp, IABGPP.StringKey, IABGPP.OptedOut);
        }
        return formObserves ? form : backendObserves ? backend : null;
    }

    static void PutIfAbsent(APolicyIABGPP gpp, string key, string value)
    {
        if (!gpp.Contains(key)) gpp.PutString(key, value);
    }
}
