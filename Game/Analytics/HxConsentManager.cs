using Quorvik.Consent;
using Quorvik.Consent.Specs;
using Quorvik.Core;
using Quorvik.Platform;

/// <summary>Will ask for the player's age; there is nothing to consent to, as nothing leaves the machine.</summary>
sealed class HxConsentManager : SceneSingleton<HxConsentManager>, ISingletonInitialiser
{
    /// <summary>How the age is known.</summary>
    public enum AgeSource { AgeGate, AgeSignalsAPI, Inbox }

    public event Action<int, AgeSource>? OnAgeGateFinished;

    /// <summary>The player was asked all there is to ask.</summary>
    public bool IsInitialised { get; private set; }
    public bool IsAgeRestrictedUser => false;
    /// <summary>The player is asked once more before real money is spent.</summary>
    public bool IsIAPDisclosureEnabled { get; internal set; }
    /// <summary>The player has still to be asked for consent.</summary>
    public bool IsFormRequired => false;
    public bool CanShowPersonalisedAds => true;
    /// <summary>Links for Browser.Follow; both about data lead to the same page.</summary>
    public string ManageConsentLink => ManageDataLink;
    public string PrivacyPolicyLink => Links.Join(Links.Config.LinkHost, "privacy");
    public string ManageDataLink => Links.Join(Links.Config.SupportHost, "your-data");
    public string AdvertisingIDProcessed => "null";
    public string AnalyticsUserStatus => "none~none";

    public Task<bool> Initialise()
    {
        ConsentCommands.Add();
        return Task.FromResult(true);
    }

    public Task<bool> ShowAgeGate() => Task.FromResult(true);

    public Task ShowFormIfRequired()
    {
        if (IsInitialised) return Task.CompletedTask;
        IsInitialised = true;
        ConsentManager.RaiseConsentProfileUpdated(new(PolicyType.None));
        return Task.CompletedTask;
    }

    /// <summary>Lets the player answer again.</summary>
    public void OpenManageConsentLink() => Browser.Follow(ManageConsentLink);
    public void OpenPrivacyPolicyLink() => Browser.Follow(PrivacyPolicyLink);
    public void OpenManageDataLink() => Browser.Follow(ManageDataLink);

    /// <summary>For whoever learns the age from elsewhere than the player.</summary>
    public void OverrideUserAge(int age) => RaiseAgeGateFinished(age, AgeSource.Inbox);

    /// <summary>Will be called by whoever learns the player's age.</summary>
    internal void RaiseAgeGateFinished(int age, AgeSource source) => OnAgeGateFinished?.Invoke(age, source);
}
