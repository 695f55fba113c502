namespace Hx.Animals.AI;

/// <summary>Walks to a few points near its home, each roughly in the direction in which it already faces, and then rests.</summary>
sealed class AIAnimalStateRoaming : AAIAnimalState
{
    /// <summary>Maximum distance in metres between a random point and the walkable ground nearest to it.</summary>
    const float MaxDistanceToGround = 2;

    Vector3 m_origin;
    float m_wanderRadiusSqrd, m_currentSteer;
    int m_targetRoamingPoints, m_currentRoamingPoints;

    /// <summary>Maximum angle in degrees between the animal's direction and the next point.</summary>
    public float TurnAllowance { get; init; } = 45;
    /// <summary>Distance to the next point in metres.</summary>
    public FloatRange RoamRadius { get; init; } = new(5, 10);
    /// <summary>Maximum distance from its home in metres.</summary>
    public FloatRange WanderRadius { get; init; } = new(30, 50);
    /// <summary>-1 for no end.</summary>
    public int MinRoamingPoints { get; init; } = 1;
    public int MaxRoamingPoints { get; init; } = 3;
    /// <summary>It starts to walk when it faces the next point within this angle.</summary>
    public float MoveAngleThreshold { get; init; } = 30;
    public float SteerLerpSpeed { get; init; } = 5;
    /// <summary>The angle in degrees at which the sharpest turn is animated.</summary>
    public float SteerAngleRange { get; init; } = 45;
    public float ArrivalDistance { get; init; } = 0.2f;

    NavAgent Agent => AiAnimalController.AnimalNavMeshAgent;

    public override AIStateType GetStateType() => AIStateType.Roaming;

    public override void Init(AIAnimalController controller)
    {
        base.Init(controller);
        m_origin = Agent.Transform.Position;
        m_wanderRadiusSqrd = MathF.Pow(WanderRadius.Random, 2);
    }

    public override void OnStateEnter()
    {
        Agent.Enabled = true;
        m_targetRoamingPoints = RoamingCount.Draw(MinRoamingPoints, MaxRoamingPoints);
        (m_currentRoamingPoints, m_currentSteer) = (0, 0);
        Agent.Turns = false;
        SetNextDestination();
    }

    public override void UpdateState()
    {
        UpdateRotation();
        // If there is no path, it goes on with the next point at once.
        if (!Agent.HasPath || Agent.RemainingDistance <= ArrivalDistance) OnDestinationReached();
        else if (NoticesRider) AiAnimalController.ChangeState(AIStateType.Aware);
    }

    public override void OnStateExit()
    {
        AiAnimalController.SetSteerValue(0);
        Agent.Turns = true;
        Agent.Forget();
    }

    internal Vector3 GetRandomNavMeshPosition(Vector3 position, Vector3 forward)
    {
        var way = Vector3.Transform(forward, Angles.Yaw(new FloatRange(-TurnAllowance, TurnAllowance).Random));
        var place = position + way * RoamRadius.Random;
        if (Vector3.DistanceSquared(place, m_origin) > m_wanderRadiusSqrd)
            place = position + Vector3.Transform(forward, Angles.Yaw(TurnAllowance)) * RoamRadius.Min;
        return NavMesh.Nearest(place, MaxDistanceToGround, Agent.Areas, out var found) ? found : position - forward * RoamRadius.Min;
    }

    /// <summary>Chooses the next point. The animal first turns towards it.</summary>
    void SetNextDestination()
    {
        Agent.GoTo(GetRandomNavMeshPosition(Agent.Transform.Position, Transform.Forward));
        Agent.Halted = true;
    }

    void OnDestinationReached()
    {
        m_currentRoamingPoints++;
        if (m_targetRoamingPoints == RoamingCount.Endless || m_currentRoamingPoints <= m_targetRoamingPoints) SetNextDestination();
        else AiAnimalController.ChangeState(AIStateType.Idle);
    }

    void UpdateRotation()
    {
        const float leastSquaredDistance = 0.001f;
        var body = Animal.Transform;
        var way = (Agent.Next - body.Position) with { Y = 0 };
        if (way.LengthSquared() < leastSquaredDistance) return;
        var look = Angles.Look(way);
        body.Rotation = Angles.Turn(body.Rotation, look, Clock.Step * AiAnimalController.TurnSpeed);
        if (Agent.Halted && Angles.Between(body.Rotation, look) < MoveAngleThreshold) Agent.Halted = false;
        float side = Angles.Between(Angles.Heading(body.Forward), Angles.Heading(way));
        float steer = Math.Clamp(side / SteerAngleRange, -1, 1);
        m_currentSteer += (steer - m_currentSteer) * Math.Clamp(Clock.Step * SteerLerpSpeed, 0, 1);
        AiAnimalController.SetSteerValue(m_currentSteer);
    }
}

/// <summary>Determines how many points an animal visits before it rests.</summary>
static class RoamingCount
{
    public const int Endless = -1;

    public static int Draw(int min, int max) => min == Endless || max == Endless ? Endless : new IntRange(min, max).Random;
}
