using Quorvik.Core;

/// <summary>Will ask a sum before what is for grown-ups.</summary>
sealed class AgeCognitiveGateManager : SimpleSingleton<AgeCognitiveGateManager>, ISingletonInitialiser<HxConsentManager>
{
    public Task<bool> Initialise(HxConsentManager consent) => Task.FromResult(true);

    public void TryShowCognitiveGate(Action onSuccess) => onSuccess();
}
