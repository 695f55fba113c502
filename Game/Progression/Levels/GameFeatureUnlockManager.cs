using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Remembers newly unlocked features until the player was told about them.</summary>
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

    /// <summary>Returns false when there is nothing to show.</summary>
    public static bool TryLaunchGameFeatureUnlockedPopup()
    {
        if (Instance.m_recentlyUnlockedFeatures.Count == 0) return false;
        FlowManager.Instance.ReliableTrigger("PlayerLevelFeatureUnlockedPopup");
        return true;
    }
}
