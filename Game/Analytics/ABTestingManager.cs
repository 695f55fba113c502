using Quorvik.Core;

/// <summary>Says which variant of the design tables this player gets.</summary>
interface IABTestingManager;

/// <summary>Everybody gets the default variant.</summary>
sealed class ABTestingManager : SimpleSingleton<ABTestingManager>, ISingletonInitialiser, IABTestingManager
{
    public Task<bool> Initialise() => Task.FromResult(true);
}
