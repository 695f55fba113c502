using Quorvik.Core.Logging;

/// <summary>Creates time trial courses in the valley, one at a time.</summary>
sealed class TimeTrialSpawner
{
    readonly TimeTrialDatabase m_trialDatabase = new();
    TimeTrial? m_spawnedTrial;

    /// <summary>Returns null when the course doesn't exist.</summary>
    /// <param name="parent">The course is destroyed together with this object.</param>
    public async Task<TimeTrial?> LoadAssetBundleCourse(string trialID, Transform parent)
    {
        if (m_trialDatabase.GetTimeTrial(trialID) is not { } course)
        {
            Log.Error(LogID.TIME_TRIALS, "Time Trial resource field is null");
            return null;
        }
        if (m_spawnedTrial) m_spawnedTrial.Owner.Destroy();
        m_spawnedTrial = null;
        await course.Load();
        try { return m_spawnedTrial = course.Resource?.Spawn(parent).Get<TimeTrial>(); }
        finally { course.Unload(); }
    }
}
