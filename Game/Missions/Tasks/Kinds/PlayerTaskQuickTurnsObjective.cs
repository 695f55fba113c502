/// <summary>Requires quick turns on horseback.</summary>
sealed class PlayerTaskQuickTurnsObjective : APlayerTaskRideObjective
{
    /// <summary>The minimum length of a turn, in seconds.</summary>
    const float ShortestTurn = 0.4f;
    /// <summary>The minimum time between two turns, in seconds.</summary>
    const float ShortestPause = 0.5f;

    double m_quickTurnStartTime = -1, m_lastQuickTurnEndTime = double.MinValue;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.QuickTurn;

    protected override void Listen()
    {
        m_lastQuickTurnEndTime = double.MinValue;
        PlayerGameHorseController.OnQuickTurnChanged += OnQuickTurnChanged;
    }

    protected override void StopListening() => PlayerGameHorseController.OnQuickTurnChanged -= OnQuickTurnChanged;

    void OnQuickTurnChanged(bool active)
    {
        double now = Clock.Time;
        if (active)
        {
            m_quickTurnStartTime = now;
            return;
        }
        bool counts = now - m_quickTurnStartTime >= ShortestTurn && m_quickTurnStartTime - m_lastQuickTurnEndTime >= ShortestPause;
        m_lastQuickTurnEndTime = now;
        if (counts) IncrementProgress(1);
    }
}
