using Quorvik.Core;

/// <summary>Will ask for the player's age; there is nothing to consent to, as nothing leaves the machine.</summary>
sealed class HxConsentManager : SceneSingleton<HxConsentManager>, ISingletonInitialiser
{
    public Task<bool> Initialise() => Task.FromResult(true);
    public Task<bool> ShowAgeGate() => Task.FromResult(true);
    public Task ShowFormIfRequired() => Task.CompletedTask;
}
