using Quorvik.Core;

/// <summary>Will keep the saved game; until then each start begins anew.</summary>
sealed class GameSaveManager : SceneSingleton<GameSaveManager>, ISingletonInitialiser<BalancingManager>
{
    static int s_suppressCount;

    public TimeKeeperModel TimeKeeper { get; } = new();

    public static bool IsSuppressed => s_suppressCount > 0;

    /// <summary>A game that was saved by a newer version must not be opened by this one.</summary>
    public static bool IsCurrentAppVersionLowerThanHighestBooted() => false;

    public Task<bool> Initialise(BalancingManager balancing) => Task.FromResult(true);

    /// <summary>Brings an older saved game up to date.</summary>
    public void CheckForSaveVersionUpdating() { }

    /// <summary>Nothing is saved while one of these is open.</summary>
    public sealed class SuppressGameSaveScope : IDisposable
    {
        public SuppressGameSaveScope() => s_suppressCount++;
        public void Dispose() => s_suppressCount--;
    }

    [AtStart]
    static void Reset() => s_suppressCount = 0;
}
