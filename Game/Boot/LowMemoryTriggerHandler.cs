using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Frees unused objects and assets when the machine runs short of memory.</summary>
sealed class LowMemoryTriggerHandler : Component
{
    const double CLEAN_COOLDOWN = 10;

    bool m_isCleaning;
    double m_lastCleanTime;

    internal void OnLowMemory()
    {
        if (!m_isCleaning && Clock.Now >= m_lastCleanTime + CLEAN_COOLDOWN) Clean().Forget();
    }

    protected override void OnEnable() => Memory.RunsLow += OnLowMemory;
    protected override void OnDisable() => Memory.RunsLow -= OnLowMemory;

    async Task Clean()
    {
        m_isCleaning = true;
        try
        {
            Log.Warning(LogID.HX_CORE, "[Memory] Low Memory Signal Received. Cleaning...");
            await AssetBundleManager.Instance.UnloadUnusedAssets();
            m_lastCleanTime = Clock.Now;
            Log.Info(LogID.HX_CORE, "[Memory] Cleanup Complete.");
        }
        finally { m_isCleaning = false; }
    }
}
