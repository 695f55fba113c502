using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Collects the open photo tasks and advances them when a photo is taken.</summary>
sealed class PhotoObjectiveContextManager : SceneSingleton<PhotoObjectiveContextManager>, ISingletonInitialiser
{
    readonly List<PlayerTaskPhotoObjective> m_activePhotoObjectives = [];

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise PhotoObjectiveContextManager finished");
        return Task.FromResult(true);
    }

    /// <summary>Collects the open photo tasks again. Must be called when tasks were added or removed.</summary>
    public void CacheActivePhotoObjectives()
    {
        m_activePhotoObjectives.Clear();
        m_activePhotoObjectives.AddRange(MissionTasksManager.Instance.GetAllPhotoTasks());
    }

    /// <summary>Fills the list with the tasks that ask for this target. Returns false if there are none.</summary>
    public bool PopulateObjectivesForTarget(IPhotoTargetProximityObject target, List<PlayerTaskPhotoObjective> missions)
    {
        missions.Clear();
        foreach (var objective in m_activePhotoObjectives)
            if (objective.IsTargetForObjective(target)) missions.Add(objective);
        return missions.Count > 0;
    }

    /// <summary>Called for each photo: advances the tasks that it fulfils. Returns true if there was any.</summary>
    public bool TryIncrementObjectives(
        IReadOnlyList<PhotoTargetResult> targetResults, out List<PlayerTaskPhotoObjective> completedObjectives)
    {
        completedObjectives = [];
        foreach (var objective in m_activePhotoObjectives)
            if (objective.OnPhotoTaken(targetResults)) completedObjectives.Add(objective);
        CacheActivePhotoObjectives();
        return completedObjectives.Count > 0;
    }
}
