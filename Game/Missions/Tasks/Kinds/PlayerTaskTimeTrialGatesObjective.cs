/// <summary>Requires passing gates in time trials. The first gate of a course is the start and doesn't count.</summary>
sealed class PlayerTaskTimeTrialGatesObjective : APlayerTaskMissionObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.TimeTrialGates;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (!IsComplete()) TimeTrialToyManager.OnGateCleared += OnGateCleared;
    }

    public override void Cleanup() => TimeTrialToyManager.OnGateCleared -= OnGateCleared;

    void OnGateCleared(int gateIndex)
    {
        if (gateIndex > 0 && HorseIsValidForTraitTask()) IncrementProgress(1);
    }
}
