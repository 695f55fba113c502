/// <summary>What the driver can see of tasks.</summary>
static class MissionCommands
{
    public static void Add() => Driver.Tell("tasks", static () => MissionTasksManager.Instance.GetAllTasks().Select(task => new
    {
        id = task.ObjectiveID, sentence = Sentence(task), progress = MathF.Round(task.GetProgress(), 1), target = task.GetTarget(),
    }).ToList());

    static string Sentence(APlayerTaskMissionObjective task) =>
        BalancingManager.Get<MissionObjectiveTable>().GetObjectiveByGUID(task.ObjectiveGUID) is { } row
            ? MissionTasksManager.GetMissionDescription(row, fullDesc: true) : "";
}
