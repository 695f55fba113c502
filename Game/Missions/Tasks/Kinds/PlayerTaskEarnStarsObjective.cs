/// <summary>Requires stars from any game mode.</summary>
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
        // Rounded to whole fifths, because the rounding errors of a sum could leave it slightly below the target.
        float stars = (MathF.Round(GetProgress() * IncrementsPerStar) + starIncrements) / IncrementsPerStar;
        IncrementProgress(stars - GetProgress());
    }
}
