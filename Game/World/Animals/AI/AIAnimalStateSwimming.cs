namespace Hx.Animals.AI;

/// <summary>Follows a point that moves along the path of a fish.</summary>
sealed class AIAnimalStateSwimming : AAIAnimalState
{
    Spline? m_path;
    Vector3 m_followTarget;
    float m_pathProgress, m_currentSwimSpeed, m_currentSwimTime, m_totalSwimTime;

    /// <summary>Seconds until it rests.</summary>
    public FloatRange SwimTimeRange { get; init; } = new(0, 1);
    /// <summary>In metres per second.</summary>
    public float SwimSpeed { get; init; } = 5;
    /// <summary>The share of the speed difference that is applied in each step.</summary>
    public float Acceleration { get; init; } = 1;
    /// <summary>Degrees per step.</summary>
    public float RotationSpeed { get; init; } = 1;
    /// <summary>Speed range of the target point in metres per second; its average is used.</summary>
    public FloatRange TargetSpeedRange { get; init; }
    /// <summary>The target point moves on only while the fish is nearer than this.</summary>
    public float MoveTargetDistance { get; init; } = 1;

    float GetTargetSpeed() => (TargetSpeedRange.Min + TargetSpeedRange.Max) / 2;

    public override AIStateType GetStateType() => AIStateType.Swimming;

    /// <summary>Sets the path. The fish starts at its nearest point.</summary>
    public void AssignSplinePath(Spline path)
    {
        m_path = path;
        SetStartingTargetPos(path);
    }

    public override void OnStateEnter()
    {
        AiAnimalController.AnimalNavMeshAgent.Enabled = false;
        (m_currentSwimTime, m_totalSwimTime) = (0, SwimTimeRange.Random);
        // There is no path, so it stays.
        if (m_path == null) AiAnimalController.ChangeState(AIStateType.Idle);
    }

    public override void UpdateState()
    {
        if (m_path == null) return;
        UpdateSwimTime();
        var body = Animal.Transform;
        var way = m_followTarget - body.Position;
        UpdateTarget(m_path, way.LengthSquared());
        m_currentSwimSpeed += (SwimSpeed - m_currentSwimSpeed) * Math.Clamp(Acceleration, 0, 1);
        if (way.LengthSquared() <= 1e-10f) return;
        body.Position += Vector3.Normalize(way) * (m_currentSwimSpeed * Clock.Step);
        body.Rotation = Angles.Turn(body.Rotation, Angles.Look(way), RotationSpeed);
    }

    void SetStartingTargetPos(Spline path) => m_pathProgress = path.GetNearestPoint(Animal.Transform.Position, out m_followTarget);

    void UpdateSwimTime()
    {
        m_currentSwimTime += Clock.Step;
        if (m_currentSwimTime >= m_totalSwimTime) AiAnimalController.ChangeState(AIStateType.Idle);
    }

    /// <summary>Moves the target point on if the fish is near it.</summary>
    void UpdateTarget(Spline path, float squaredDistance)
    {
        if (squaredDistance > MoveTargetDistance * MoveTargetDistance) return;
        m_pathProgress = (m_pathProgress + GetTargetSpeed() / path.Length * Clock.Step) % 1;
        m_followTarget = path.Point(m_pathProgress);
    }
}
