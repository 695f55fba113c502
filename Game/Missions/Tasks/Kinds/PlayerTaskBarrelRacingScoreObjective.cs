/// <summary>Requires stars in barrel races.</summary>
sealed class PlayerTaskBarrelRacingScoreObjective : APlayerTaskScoreObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.BarrelRacingScore;

    protected override void Listen() => BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted += OnBarrelRacingCompleted;

    public override void Cleanup()
    {
        if (BarrelRacingManager.Exists) BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted -= OnBarrelRacingCompleted;
    }

    void OnBarrelRacingCompleted(BarrelRaceDef course, int starIncrements) => Count(starIncrements);
}
