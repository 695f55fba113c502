/// <summary>Requires turning around barrels in races.</summary>
sealed class PlayerTaskTurnBarrelsObjective : APlayerTaskMissionObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.TurnBarrels;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (!IsComplete()) BarrelRacingToyManager.OnBarrelRaceTargetChanged += OnBarrelRaceTargetChanged;
    }

    public override void Cleanup() => BarrelRacingToyManager.OnBarrelRaceTargetChanged -= OnBarrelRaceTargetChanged;

    /// <summary>
    /// The event is raised when a barrel was turned (hasEntered is false), and before that when the horse begins to turn.
    /// </summary>
    void OnBarrelRaceTargetChanged(int barrelIndex, bool hasEntered)
    {
        if (!hasEntered && HorseIsValidForTraitTask()) IncrementProgress(1);
    }
}
