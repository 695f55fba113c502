/// <summary>Requires collecting flags in flag chases.</summary>
sealed class PlayerTaskFlagChaseFlagsObjective : APlayerTaskMissionObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.CollectFlags;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (!IsComplete()) FlagChaseRaceAgentPlayer.OnCheckpointReached += OnCheckpointReached;
    }

    public override void Cleanup() => FlagChaseRaceAgentPlayer.OnCheckpointReached -= OnCheckpointReached;

    void OnCheckpointReached(FlagCheckpoint collected, FlagCheckpoint? next)
    {
        if (HorseIsValidForTraitTask()) IncrementProgress(1);
    }
}
