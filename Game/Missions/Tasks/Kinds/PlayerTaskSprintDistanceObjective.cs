/// <summary>Requires sprinting a distance; each sprint is counted at its end.</summary>
sealed class PlayerTaskSprintDistanceObjective : APlayerTaskMissionObjective
{
    float m_distanceTravelledForCurrentSprint;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Sprint;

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
        if (HorseIsValidForTraitTask() && GameModeIsValidForTraitTask(GameManager.GetCurrentGameMode()))
            PlayerGameHorseController.OnSprintChanged += OnSprintChanged;
    }

    /// <summary>The current sprint isn't counted.</summary>
    void OnReloadGameplay()
    {
        PlayerGameHorseController.OnSprintChanged -= OnSprintChanged;
        PlayerGameHorseController.OnDistanceTravelled -= Measure;
    }

    void OnSprintChanged(bool active)
    {
        PlayerGameHorseController.OnDistanceTravelled -= Measure;
        if (active)
        {
            m_distanceTravelledForCurrentSprint = 0;
            PlayerGameHorseController.OnDistanceTravelled += Measure;
        }
        else if (m_distanceTravelledForCurrentSprint > 0)
        {
            float distance = m_distanceTravelledForCurrentSprint;
            m_distanceTravelledForCurrentSprint = 0;
            IncrementProgress(distance);
        }
    }

    void Measure(float metres) => m_distanceTravelledForCurrentSprint += metres;
}
