/// <summary>Requires quick turns on horseback.</summary>
sealed class PlayerTaskQuickTurnsObjective : APlayerTaskMissionObjective
{
    /// <summary>The minimum length of a turn and the minimum time between two turns, in seconds.</summary>
    const float ShortestTurn = 0.4f, ShortestPause = 0.5f;

    double m_quickTurnStartTime = -1, m_lastQuickTurnEndTime = double.MinValue;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.QuickTurn;

    public override void Init(PlayerTaskProgressModel progress)
    {
        base.Init(progress);
        if (IsComplete()) return;
        GameManager.OnGameplayStart += OnGameplayStart;
        GameManager.OnReloadGameplay += OnReloadGameplay;
    }

    public override void Cleanup()
    {
        GameManager.OnGameplayStart -= OnGameplayStart;
        GameManager.OnReloadGameplay -= OnReloadGameplay;
        OnReloadGameplay();
    }

    void OnGameplayStart()
    {
        OnReloadGameplay();
        if (!HorseIsValidForTraitTask() || !GameModeIsValidForTraitTask(GameManager.GetCurrentGameMode())) return;
        m_lastQuickTurnEndTime = double.MinValue;
        PlayerGameHorseController.OnQuickTurnChanged += OnQuickTurnChanged;
    }

    void OnReloadGameplay() => PlayerGameHorseController.OnQuickTurnChanged -= OnQuickTurnChanged;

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
