using Quorvik.Core;

/// <summary>Says which variant of the design tables this player gets.</summary>
interface IABTestingManager
{
    /// <summary>The experiments that this player takes part in.</summary>
    IReadOnlyList<string> GetCurrentABVersions();
}

/// <summary>Everybody gets the default variant.</summary>
sealed class ABTestingManager : SimpleSingleton<ABTestingManager>, ISingletonInitialiser, IABTestingManager
{
    public Task<bool> Initialise() => Task.FromResult(true);
    public IReadOnlyList<string> GetCurrentABVersions() => [];
}
