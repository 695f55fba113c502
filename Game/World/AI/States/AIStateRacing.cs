namespace Hx.AI;

/// <summary>Races against the player: chooses paths from flag to flag, and sprints now and then.</summary>
sealed class AIStateRacing : AAIHorseState
{
    const int Done = -1;

    FlagChaseCourse? m_course;
    int m_currentRaceSegement;
    float m_sprintTimer, m_cooldownTimer;

    /// <summary>Metres before the end of the path at which the next one is requested.</summary>
    public float GrabNextPathLookAhead { get; init; } = 10;

    public override AIStateType GetStateType() => AIStateType.NavigateToDestination;

    public override void OnStateEnter()
    {
        base.OnStateEnter();
        m_course = GameplaySystemsManager.GetSystem<FlagChaseToyManager>()?.CurrentRaceCourse;
        m_cooldownTimer = Intelligence.SprintCooldown.Random;
    }

    public override void UpdateState()
    {
        if (m_currentRaceSegement == Done) return;
        var navigation = AiHorseController.NavigationSystem!;
        bool hasPath = navigation.HasPath;
        if (!hasPath || navigation.IsLookaheadPastEndOfPath(GrabNextPathLookAhead)) GetRacePath(navigation, hasPath);
        EvaluateShouldSprint(Intelligence);
    }

    public void OnFlagCollected()
    {
        if (m_currentRaceSegement != Done && ++m_currentRaceSegement >= (m_course?.Segments.Count ?? 0)) m_currentRaceSegement = Done;
    }

    public void OnEliminated()
    {
        m_currentRaceSegement = Done;
        AiHorseController.NavigationSystem!.ClearPath();
    }

    RacingAIDatabase.BotIntelligence Intelligence => AiHorseController.Intelligence ?? RacingAIDatabase.BotIntelligence.Usual;

    void GetRacePath(WaypointNavigationSystem navigation, bool nextPath)
    {
        int index = nextPath ? m_currentRaceSegement + 1 : m_currentRaceSegement;
        if (m_course == null || index >= m_course.Segments.Count) return;
        var segment = m_course.Segments[index];
        var corners = new List<Vector3>();
        var previous = segment.Start.Position;
        foreach (var part in FlagChaseAIManager.Instance?.SelectPath(index, Intelligence)?.PathSegments ?? [])
            foreach (var point in part.Path)
            {
                if (point.X != previous.X || point.Z != previous.Z) corners.Add(point);
                previous = point;
            }
        corners.Add(segment.End.Position);
        navigation.PrunePastWaypoints();
        navigation.AppendPath(corners);
    }

    void EvaluateShouldSprint(RacingAIDatabase.BotIntelligence intelligence)
    {
        var horse = AiHorseController.HorseController!;
        bool wasSprinting = m_sprintTimer > 0;
        if (wasSprinting) m_sprintTimer -= Clock.Step;
        if (m_cooldownTimer > 0) m_cooldownTimer -= Clock.Step;
        if (m_sprintTimer <= 0)
        {
            if (wasSprinting) m_cooldownTimer = intelligence.SprintCooldown.Random;
            if (m_cooldownTimer <= 0 && horse.GetStaminaRemainingPercent() >= intelligence.MinStaminaSprinting)
                m_sprintTimer = intelligence.SprintDuration.Random;
        }
        horse.SetSprint(m_sprintTimer > 0);
    }
}
