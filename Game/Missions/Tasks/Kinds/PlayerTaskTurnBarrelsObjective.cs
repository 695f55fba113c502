/// <summary>Asks to turn around barrels in races.</summary>
sealed class PlayerTaskTurnBarrelsObjective : APlayerTaskMissionObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.TurnBarrels;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (!IsComplete()) BarrelRacingToyManager.OnBarrelRaceTargetChanged += OnBarrelRaceTargetChanged;
    }

    public override void Cleanup() => BarrelRacingToyManager.OnBarrelRaceTargetChanged -= OnBarrelRaceTargetChanged;

    /// <summary>Another barrel is due when one has been turned; before that, the horse is on its way round.</summary>
    void OnBarrelRaceTargetChanged(int barrelIndex, bool hasEntered)
    {
        if (!hasEntered && HorseIsValidForTraitTask()) IncrementProgress(1);
    }
}
