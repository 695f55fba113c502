/// <summary>What the driver can see of tasks.</summary>
static class MissionCommands
{
    public static void Add() => Driver.Tell("tasks", static () => MissionTasksManager.Instance.GetAllTasks().Select(task => new
    {
        id = task.ObjectiveID, progress = MathF.Round(task.GetProgress(), 1), target = task.GetTarget(),
    }).ToList());
}
