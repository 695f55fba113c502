using Quorvik.Core;

namespace Hx.Animals.AI;

/// <summary>Takes off, follows a point that runs along a way in the air, and comes back to where it started.</summary>
sealed class AIAnimalStateFlying : AAIAnimalState
{
    /// <summary>The square of the distance at which it has landed.</summary>
    const float LandDistance = 0.1f;
    /// <summary>Seconds in which it comes to rest.</summary>
    const float Settling = 0.2f;

    static readonly NameId s_animate_flying = "flying", s_animate_landing = "landing";

    Spline? m_path;
    Vector3 m_origin, m_followTarget;
    float m_pathProgress, m_currentFlySpeed, m_currentFlightTime, m_totalFlightTime;
    bool m_landing, m_ignoresGround;

    /// <summary>Metres above the way.</summary>
    public float HeightOffset { get; init; }
    /// <summary>Seconds.</summary>
    public FloatRange FlightTimeRange { get; init; } = new(0, 1);
    /// <summary>Metres a second, close to its target and far from it.</summary>
    public FloatRange FlySpeedRange { get; init; }
    /// <summary>What close and far are.</summary>
    public FloatRange SpeedDistances { get; init; }
    /// <summary>The share of a change of speed that is done in one step.</summary>
    public float Acceleration { get; init; } = 1;
    /// <summary>Degrees in one step.</summary>
    public float RotationSpeed { get; init; } = 1;
    /// <summary>Metres a second of the point that it follows; the middle counts.</summary>
    public FloatRange TargetSpeedRange { get; init; }
    /// <summary>The point waits until it is so near.</summary>
    public float MoveTargetDistance { get; init; } = 1;
    /// <summary>Draws it evenly while it flies.</summary>
    public Smooth? Smooth { get; init; }

    public bool IsInAir { get; private set; }
    /// <summary>Those that ended where they began.</summary>
    public int Flights { get; private set; }
    float GetTargetSpeed() => (TargetSpeedRange.Min + TargetSpeedRange.Max) / 2;

    public override AIStateType GetStateType() => AIStateType.Flying;

    /// <summary>The way is laid around where the bird is now.</summary>
    public void AssignSplinePath(Spline path)
    {
        (m_path, m_origin) = (path, Animal.Transform.Position);
        SetRandomPointOnSpline();
    }

    public override void OnStateEnter()
    {
        // There is nowhere to fly to: it stays.
        if (m_path == null)
        {
            AiAnimalController.ChangeState(AIStateType.Idle);
            return;
        }
        if (!IsInAir) m_ignoresGround = Animal.IgnoreGroundSnapping;
        IsInAir = true;
        Animal.SetGroundSnapping(false);
        AiAnimalController.AnimalNavMeshAgent.Enabled = false;
        Smooth?.Enabled = true;
        m_totalFlightTime = FlightTimeRange.Random;
        AiAnimalController.Animator?.Put(s_animate_flying, true);
        SetRandomPointOnSpline();
    }

    public override void UpdateState()
    {
        if (m_path == null) return;
        UpdateFlightTime();
        var body = Animal.Transform;
        var way = m_followTarget - body.Position;
        float distance = way.LengthSquared();
        if (m_landing)
        {
            Landing(way, distance);
            return;
        }
        bool isNear = distance <= MoveTargetDistance * MoveTargetDistance;
        if (isNear) m_pathProgress = (m_pathProgress + GetTargetSpeed() / m_path.Length * Clock.Step) % 1;
        if (isNear)
        {
            m_followTarget = PointAt(m_pathProgress);
            way = m_followTarget - body.Position;
        }
        MoveToTarget(way, useForward: true);
        UpdateRotation(way, m_path.Up(m_pathProgress));
    }

    Vector3 PointAt(float progress) => m_path!.Point(progress) + m_origin + new Vector3(0, HeightOffset, 0);

    void SetRandomPointOnSpline()
    {
        m_pathProgress = Chance.Random.NextSingle();
        if (m_path != null) m_followTarget = PointAt(m_pathProgress);
    }

    void UpdateFlightTime()
    {
        m_currentFlightTime += Clock.Step;
        if (m_landing || m_currentFlightTime < m_totalFlightTime) return;
        (m_followTarget, m_landing) = (m_origin, true);
        AiAnimalController.Animator?.Put(s_animate_landing, true);
    }

    /// <summary>The farther the target, the faster.</summary>
    void MoveToTarget(Vector3 way, bool useForward)
    {
        float near = SpeedDistances.Min * SpeedDistances.Min, far = SpeedDistances.Max * SpeedDistances.Max;
        float wish = FlySpeedRange.Lerp((way.LengthSquared() - near) / (far - near));
        m_currentFlySpeed += (wish - m_currentFlySpeed) * Math.Clamp(Acceleration, 0, 1);
        var body = Animal.Transform;
        var direction = useForward ? body.Forward : way.LengthSquared() > 1e-10f ? Vector3.Normalize(way) : default;
        body.Position += direction * (m_currentFlySpeed * Clock.Step);
    }

    void UpdateRotation(Vector3 way, Vector3 up)
    {
        if (way.LengthSquared() > 1e-10f)
            Animal.Transform.Rotation = Angles.Turn(Animal.Transform.Rotation, Angles.Look(way, up), RotationSpeed);
    }

    void Landing(Vector3 way, float distance)
    {
        MoveToTarget(way, useForward: false);
        UpdateRotation(way with { Y = 0 }, Vector3.UnitY);
        if (distance >= LandDistance) return;
        AiAnimalController.ChangeState(AIStateType.Idle);
        AiAnimalController.Animator?.Put(s_animate_flying, false);
        Land().Forget();
    }

    async Task Land()
    {
        await Loop.Delay(Settling, TimeKind.Game, DestroyToken);
        AiAnimalController.Animator?.Put(s_animate_landing, false);
        (m_landing, m_currentFlightTime, IsInAir) = (false, 0, false);
        Smooth?.Enabled = false;
        Animal.Transform.Position = m_origin;
        Flights++;
        // A duck goes back onto the water, not to the bottom of the lake.
        Animal.SetGroundSnapping(!m_ignoresGround);
    }
}
