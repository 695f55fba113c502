namespace Hx.Animals.AI;

/// <summary>Hops around on the ground.</summary>
sealed class AIBirdStateRoaming : AAIAnimalState
{
    const float ArrivalDistance = 0.2f;

    static readonly NameId s_animate_hopping = "hop";

    int m_targetRoamingPoints, m_currentRoamingPoints;

    /// <summary>-1 for no end.</summary>
    public int MinRoamingPoints { get; init; } = 1;
    public int MaxRoamingPoints { get; init; } = 3;
    public float MaxRoamingRadius { get; init; } = 15;

    NavAgent Agent => AiAnimalController.AnimalNavMeshAgent;

    public override AIStateType GetStateType() => AIStateType.Roaming;

    public override void OnStateEnter()
    {
        Agent.Enabled = true;
        AiAnimalController.Animator?.SetValue(s_animate_hopping, 1);
        m_targetRoamingPoints = RoamingCount.Draw(MinRoamingPoints, MaxRoamingPoints);
        m_currentRoamingPoints = 0;
        SetNextDestination();
    }

    public override void UpdateState()
    {
        // If there is no path, it goes on with the next point at once.
        if (!Agent.HasPath || Agent.RemainingDistance <= ArrivalDistance) OnDestinationReached();
        else if (NoticesRider) AiAnimalController.ChangeState(AIStateType.Aware);
    }

    public override void OnStateExit()
    {
        Agent.Forget();
        AiAnimalController.Animator?.SetValue(s_animate_hopping, 0);
    }

    void SetNextDestination() => Agent.GoTo(GetRandomNavMeshPosition(AiAnimalController.Transform.Position, MaxRoamingRadius));

    void OnDestinationReached()
    {
        m_currentRoamingPoints++;
        if (m_targetRoamingPoints == RoamingCount.Endless || m_currentRoamingPoints <= m_targetRoamingPoints) SetNextDestination();
        else AiAnimalController.ChangeState(AIStateType.Idle);
    }

    static Vector3 GetRandomNavMeshPosition(Vector3 origin, float radius) =>
        NavMesh.Nearest(origin + InsideBall() * radius, radius, ValleyAreas.All, out var found) ? found : origin;

    static Vector3 InsideBall()
    {
        var range = new FloatRange(-1, 1);
        while (true)
            if (new Vector3(range.Random, range.Random, range.Random) is var place && place.LengthSquared() <= 1) return place;
    }
}
