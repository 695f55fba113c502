using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Knows which open tasks ask for a photograph, and counts the ones that are taken.</summary>
sealed class PhotoObjectiveContextManager : SceneSingleton<PhotoObjectiveContextManager>, ISingletonInitialiser
{
    readonly List<PlayerTaskPhotoObjective> m_activePhotoObjectives = [];

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise PhotoObjectiveContextManager finished");
        return Task.FromResult(true);
    }

    /// <summary>Whoever waits for photographs calls it when tasks have come or gone.</summary>
    public void CacheActivePhotoObjectives()
    {
        m_activePhotoObjectives.Clear();
        m_activePhotoObjectives.AddRange(MissionTasksManager.Instance.GetAllPhotoTasks());
    }

    /// <summary>Fills the list with the tasks that ask for the target; false when none does.</summary>
    public bool PopulateObjectivesForTarget(IPhotoTargetProximityObject target, List<PlayerTaskPhotoObjective> missions)
    {
        missions.Clear();
        foreach (var objective in m_activePhotoObjectives)
            if (objective.IsTargetForObjective(target)) missions.Add(objective);
        return missions.Count > 0;
    }

    /// <summary>A picture was taken: tells which tasks it has brought forward.</summary>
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
