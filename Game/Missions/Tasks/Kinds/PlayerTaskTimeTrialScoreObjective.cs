/// <summary>Requires stars in time trials.</summary>
sealed class PlayerTaskTimeTrialScoreObjective : APlayerTaskScoreObjective
{
    public override PlayerTaskType GetTaskType() => PlayerTaskType.TimeTrialScore;

    protected override void Listen() => TimeTrialManager.Instance.OnTimeTrialCompleted += OnTimeTrialCompleted;

    public override void Cleanup()
    {
        if (TimeTrialManager.Exists) TimeTrialManager.Instance.OnTimeTrialCompleted -= OnTimeTrialCompleted;
    }

    void OnTimeTrialCompleted(TimeTrialDef course, int starIncrements) => Count(starIncrements);
}
