using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Remembers which parts of the game have just opened, until the player has been told.</summary>
sealed class GameFeatureUnlockManager : SimpleSingleton<GameFeatureUnlockManager>, ISingletonInitialiser
{
    readonly List<GameFeature> m_recentlyUnlockedFeatures = [];

    public IReadOnlyList<GameFeature> RecentlyUnlockedFeatures => m_recentlyUnlockedFeatures;

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise GameFeatureUnlockManager finished");
        return Task.FromResult(true);
    }

    public void AddRecentlyUnlockedFeatures(IEnumerable<GameFeature> features) => m_recentlyUnlockedFeatures.AddRange(features);
    public void ClearRecentlyUnlockedFeatures() => m_recentlyUnlockedFeatures.Clear();

    /// <summary>False when there is nothing to tell.</summary>
    public static bool TryLaunchGameFeatureUnlockedPopup()
    {
        if (Instance.m_recentlyUnlockedFeatures.Count == 0) return false;
        FlowManager.Instance.ReliableTrigger("PlayerLevelFeatureUnlockedPopup");
        return true;
    }
}
