using Quorvik.Core.Logging;
using Quorvik.PlatformServices;

/// <summary>Unlocks an achievement when a statistic reaches its target, and reports the progress until then.</summary>
sealed class StatAchievementAction(string achievementCommonId, string statKey, float targetValue) : IStatAction
{
    /// <summary>Added to the progress, so that rounding never leaves it slightly below the target.</summary>
    const float SafetyBump = 0.1f;

    bool m_isUnlocked;
    IAchievementService? m_achievementService;
    IAchievement? m_achievement;

    public string AchievementCommonId => achievementCommonId;
    public string StatKey => statKey;

    /// <summary>Reports progress from before the platform was available. An error doesn't affect other achievements.</summary>
    public async Task InitialiseAsync(IAchievementService service, float currentStatValue)
    {
        try { await Initialise(service, currentStatValue); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(LogID.STATS, "Failed to initialise achievement action {0}: {1}", achievementCommonId, error.Message);
        }
    }

    public void OnStatChanged(float currentValue)
    {
        if (m_isUnlocked) return;
        if (currentValue >= targetValue)
        {
            m_isUnlocked = true;
            if (m_achievement != null) m_achievementService!.UnlockAchievement(m_achievement).Forget();
            Log.Info(LogID.STATS, "Achievement unlocked: {0} (stat {1} = {2})", achievementCommonId, statKey, currentValue);
            return;
        }
        float progress = GetSafetyBumpedProgress(currentValue);
        Log.Info(LogID.STATS, "Achievement progressed: {0} (stat {1} = {2})", achievementCommonId, statKey, progress);
        if (m_achievement != null) m_achievementService!.UpdateAchievementProgression(m_achievement, progress).Forget();
    }

    async Task Initialise(IAchievementService service, float currentStatValue)
    {
        m_achievementService = service;
        m_achievement = service.GetAchievement(achievementCommonId);
        if (m_achievement == null)
        {
            Log.Warning(LogID.STATS, "Achievement not found on platform: {0}", achievementCommonId);
            return;
        }
        m_isUnlocked = await service.IsAchievementUnlocked(m_achievement);
        // A restart closes the service before it destroys the objects that use it.
        RestartFlowHandler.CancelToken.ThrowIfCancellationRequested();
        if (m_isUnlocked)
        {
            Log.Info(LogID.STATS, "Achievement already unlocked: {0}", achievementCommonId);
            return;
        }
        if (currentStatValue <= 0) return;
        if (currentStatValue >= targetValue)
        {
            await service.UnlockAchievement(m_achievement);
            m_isUnlocked = true;
            Log.Info(LogID.STATS, "Achievement unlocked on startup: {0} (stat {1} = {2})", achievementCommonId, statKey, currentStatValue);
            return;
        }
        float progress = GetSafetyBumpedProgress(currentStatValue);
        Log.Info(LogID.STATS, "Achievement progress updated on startup: {0} ({1:P0})", achievementCommonId, progress);
        await service.UpdateAchievementProgression(m_achievement, progress);
    }

    float GetSafetyBumpedProgress(float value) => (value > 0 ? value + SafetyBump : value) / targetValue;
}
