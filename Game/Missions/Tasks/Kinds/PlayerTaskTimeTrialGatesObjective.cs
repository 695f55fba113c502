/// <summary>Asks to ride through the gates of time trials; the first of each is the start.</summary>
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
