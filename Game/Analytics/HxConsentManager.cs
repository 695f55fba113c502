using Quorvik.Consent;
using Quorvik.Consent.Specs;
using Quorvik.Core;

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
    public string AdvertisingIDProcessed => "null";
    public string AnalyticsUserStatus => "none~none";

    public Task<bool> Initialise() => Task.FromResult(true);
    public Task<bool> ShowAgeGate() => Task.FromResult(true);

    public Task ShowFormIfRequired()
    {
        if (IsInitialised) return Task.CompletedTask;
        IsInitialised = true;
        ConsentManager.RaiseConsentProfileUpdated(new(PolicyType.None));
        return Task.CompletedTask;
    }

    /// <summary>Will be called by whoever learns the player's age.</summary>
    internal void RaiseAgeGateFinished(int age, AgeSource source) => OnAgeGateFinished?.Invoke(age, source);
}
