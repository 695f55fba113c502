/// <summary>Requires sprinting a distance; each sprint is counted at its end.</summary>
sealed class PlayerTaskSprintDistanceObjective : APlayerTaskRideObjective
{
    float m_distanceTravelledForCurrentSprint;

    public override PlayerTaskType GetTaskType() => PlayerTaskType.Sprint;

    protected override void Listen() => PlayerGameHorseController.OnSprintChanged += OnSprintChanged;

    /// <summary>The current sprint isn't counted.</summary>
    protected override void StopListening()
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
