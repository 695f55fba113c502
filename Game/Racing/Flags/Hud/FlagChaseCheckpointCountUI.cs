/// <summary>Shows how many checkpoints the player has reached.</summary>
sealed class FlagChaseCheckpointCountUI : Component
{
    FlagChaseToyManager? m_flagChaseToyManager;
    int m_totalCheckpoints;

    public required LocaliseSmartText CounterText { get; init; }

    public static Box Build(out FlagChaseCheckpointCountUI counter)
    {
        var text = Ui.Label(Words.Of("flags.pause.posts", 0, 5));
        text.Add(counter = new() { CounterText = text.Get<LocaliseSmartText>()! });
        return text;
    }

    /// <param name="run">Null when the race has ended.</param>
    public void Setup(FlagChaseToyManager? run) =>
        (m_flagChaseToyManager, m_totalCheckpoints) = (run, run?.CurrentRaceCourse?.FlagCheckpoints.Count ?? 0);

    public void UpdateCounter()
    {
        if (m_flagChaseToyManager != null)
            CounterText.UpdateParameters(m_flagChaseToyManager.PlayerRaceAgent?.TargetCheckPointIndex ?? 0, m_totalCheckpoints);
    }
}
