/// <summary>Asks for stars, wherever they are earned.</summary>
sealed class PlayerTaskEarnStarsObjective : APlayerTaskMissionObjective
{
    const float IncrementsPerStar = 5;

    readonly GameModeResults m_results;

    public PlayerTaskEarnStarsObjective() => m_results = new(OnEnded);

    public override PlayerTaskType GetTaskType() => PlayerTaskType.EarnStars;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (!IsComplete()) m_results.Listen();
    }

    public override void Cleanup() => m_results.StopListening();

    void OnEnded(GameMode mode, int starIncrements, long horseID)
    {
        if (!HorseIsValidForTraitTask(horseID) || !GameModeIsValidForTraitTask(mode)) return;
        // Sums of fifths go astray: whoever has earned all stars would lack a millionth of the last one.
        float stars = (MathF.Round(GetProgress() * IncrementsPerStar) + starIncrements) / IncrementsPerStar;
        IncrementProgress(stars - GetProgress());
    }
}
