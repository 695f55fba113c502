using Quorvik.Consent;
using Quorvik.Consent.FormService;
using Quorvik.Consent.Velqor;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// Asks at the first start how old the player is, and an adult for her consent. From then on everybody asks here whether she is a child,
/// and what she allows.
/// </summary>
sealed class HxConsentManager : SceneSingleton<HxConsentManager>, ISingletonInitialiser
{
    AgeSource m_ageSource;

    /// <summary>How the age is known.</summary>
    public enum AgeSource { AgeGate, AgeSignalsAPI, Inbox }

    /// <summary>The player's age is known, or has changed.</summary>
    public event Action<int, AgeSource>? OnAgeGateFinished;

    /// <summary>The player was asked all there is to ask.</summary>
    public bool IsInitialised => ConsentManager.Exists && ConsentManager.Instance.IsInitialised;
    /// <summary>The player has still to be asked for consent.</summary>
    public bool IsFormRequired =>
        ConsentManager.Exists && ConsentManager.Instance.ConsentGatheringStatus == ConsentGatheringStatus.REQUIRED;
    /// <summary>She is a child; false as long as nobody knows.</summary>
    public bool IsAgeRestrictedUser =>
        ConsentManager.Exists && ConsentManager.Instance is { IsUsingAgeGate: true, IsAgeRestrictedUser: true };
    public bool CanShowPersonalisedAds => ConsentManager.Instance.CanEffectivelyShowPersonalisedAds;
    /// <summary>The player is asked once more before real money is spent.</summary>
    public bool IsIAPDisclosureEnabled => ConsentManager.Instance.IsIAPDisclosureEnabled;
    public string AdvertisingIDProcessed => ConsentManager.Instance.AdvertisingIDProcessed;
    /// <summary>"advertising~data", each "true", "false" or "none".</summary>
    public string AnalyticsUserStatus => ConsentManager.Instance.AnalyticsUserStatus;

    public string ManageConsentLink => ConsentManager.Instance.ManageConsentLink;
    public string PrivacyPolicyLink => ConsentManager.Instance.PrivacyPolicyLink;
    public string ManageDataLink => ConsentManager.Instance.ManageDataLink;

    public async Task<bool> Initialise()
    {
        List<AConsentProvider> providers =
        [
            new ConsentProvider_FormService(ConsentServices.Form, new ConsentFlow_FormService(), null),
            new ConsentProvider_Velqor(new ConsentFlow_Velqor(), null),
        ];
        await ConsentManager.Instance.Initialise(providers, useAgeGate: true);
        Log.Info(LogID.BOOT, "Initialise HxConsentManager finished");
        return true;
    }

    /// <summary>Tells whether the player is a child. Does not end for one who is too young to play.</summary>
    public async Task<bool> ShowAgeGate()
    {
        TryApplyAgeSignalsResult();
        await ConsentManager.Instance.DoAgeGateFlow(new());
        OnAgeGateFinished?.Invoke(Prefs.Get(AgeGateContext.AGE_INDEX_KEY, 0), m_ageSource);
        return IsAgeRestrictedUser;
    }

    public async Task ShowFormIfRequired()
    {
        await ConsentManager.Instance.ShowFormIfRequired();
        await Loop.Until(static () => ConsentManager.Instance.IsInitialised);
    }

    /// <summary>For whoever learns the age from elsewhere than the player.</summary>
    public void OverrideUserAge(int age)
    {
        ConsentManager.Instance.OverrideUserAge(age);
        m_ageSource = AgeSource.Inbox;
        OnAgeGateFinished?.Invoke(age, AgeSource.Inbox);
    }

    /// <summary>Lets the player answer again.</summary>
    public void OpenManageConsentLink() => ConsentManager.Instance.OpenManageConsentLink();
    public void OpenPrivacyPolicyLink() => ConsentManager.Instance.OpenPrivacyPolicyLink();
    public void OpenManageDataLink() => ConsentManager.Instance.OpenManageDataLink();

    /// <summary>The lower bound is the safe guess, unless it is too low to play: from 0 to 12 may well be 12.</summary>
    internal static int DeriveAgeIndexFromSignals(AgeSignalsBridge.AgeSignalsData data)
    {
        int? lower = data.AgeLower <= AgeGateContext.MIN_AGE && !(data.AgeUpper <= AgeGateContext.MIN_AGE) ? null : data.AgeLower;
        return data.VerificationStatus is "SUPERVISED" or "SUPERVISED_APPROVAL_PENDING" or "SUPERVISED_APPROVAL_DENIED"
            ? lower ?? AgeGateContext.DEFAULT_CHILD_AGE_FOR_AGE_SIGNALS
            : lower ?? data.AgeUpper ?? AgeGateContext.ADULT_AGE;
    }

    /// <summary>What the system knows counts for more than what the player once said.</summary>
    void TryApplyAgeSignalsResult()
    {
        var signals = AgeSignalsBridge.LastResult;
        if (!signals.IsAvailable) return;
        int age = DeriveAgeIndexFromSignals(signals);
        Log.Info(Hx.Consent.LogID.CONSENT, "HxConsentManager: Applying Age Signals result. Status={0}, Derived age={1}",
            signals.VerificationStatus ?? "null", age);
        m_ageSource = AgeSource.AgeSignalsAPI;
        AgeGateFlow.PersistAgeContext(age);
    }
}
