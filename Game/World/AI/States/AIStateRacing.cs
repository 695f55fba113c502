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

    public override int GetGaitSpeedLimit() => Math.Min(base.GetGaitSpeedLimit(), Intelligence.FastestGait);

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
        if (!nextPath && index == 0) SetOff(corners);
        navigation.PrunePastWaypoints();
        navigation.AppendPath(corners);
    }

    /// <summary>
    /// The start positions are beside the path and behind its beginning. Leaves out the first corners for which the horse would have to
    /// turn sharply, so that all riders set off forwards and reach the path farther ahead.
    /// </summary>
    void SetOff(List<Vector3> corners)
    {
        const float widestTurn = 20, latest = 25;
        var horse = AiHorseController.HorseController!;
        var place = horse.GetCurrentPosition();
        float heading = Angles.Heading(horse.CharacterMotor.Forward);
        while (corners.Count > 1 && Vector3.Distance(place, corners[0]) < latest
            && MathF.Abs(Angles.Between(heading, Angles.Heading(corners[0] - place))) > widestTurn) corners.RemoveAt(0);
        corners.Insert(0, place);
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
