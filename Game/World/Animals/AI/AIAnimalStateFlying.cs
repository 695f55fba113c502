using Quorvik.Core;

namespace Hx.Animals.AI;

/// <summary>Takes off, follows a point that moves along a path in the air, and returns to its starting place.</summary>
sealed class AIAnimalStateFlying : AAIAnimalState
{
    /// <summary>Square of the distance at which the bird has landed.</summary>
    const float LandDistance = 0.1f;
    /// <summary>Seconds in which it comes to rest after landing.</summary>
    const float Settling = 0.2f;

    static readonly NameId s_animate_flying = "flying", s_animate_landing = "landing";

    Spline? m_path;
    Vector3 m_origin, m_followTarget;
    float m_pathProgress, m_currentFlySpeed, m_currentFlightTime, m_totalFlightTime;
    bool m_landing, m_ignoresGround;

    /// <summary>Height above the path in metres.</summary>
    public float HeightOffset { get; init; }
    /// <summary>In seconds.</summary>
    public FloatRange FlightTimeRange { get; init; } = new(0, 1);
    /// <summary>Metres per second near the target point, and far from it.</summary>
    public FloatRange FlySpeedRange { get; init; }
    /// <summary>The distances that count as near and far.</summary>
    public FloatRange SpeedDistances { get; init; }
    /// <summary>The share of the speed difference that is applied in each step.</summary>
    public float Acceleration { get; init; } = 1;
    /// <summary>Degrees per step.</summary>
    public float RotationSpeed { get; init; } = 1;
    /// <summary>Speed range of the target point in metres per second; its average is used.</summary>
    public FloatRange TargetSpeedRange { get; init; }
    /// <summary>The target point moves on only while the bird is nearer than this.</summary>
    public float MoveTargetDistance { get; init; } = 1;
    /// <summary>Interpolates the position between physics steps while it flies.</summary>
    public Smooth? Smooth { get; init; }

    public bool IsInAir { get; private set; }
    /// <summary>The number of completed flights, which ended at the starting place.</summary>
    public int Flights { get; private set; }
    float GetTargetSpeed() => (TargetSpeedRange.Min + TargetSpeedRange.Max) / 2;

    public override AIStateType GetStateType() => AIStateType.Flying;

    /// <summary>Sets a path relative to the bird's current position.</summary>
    public void AssignSplinePath(Spline path)
    {
        (m_path, m_origin) = (path, Animal.Transform.Position);
        SetRandomPointOnSpline();
    }

    public override void OnStateEnter()
    {
        // There is no path, so it stays on the ground.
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
        AiAnimalController.Animator?.SetValue(s_animate_flying, true);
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
        AiAnimalController.Animator?.SetValue(s_animate_landing, true);
    }

    /// <summary>Moves towards the target point; the farther away that is, the faster.</summary>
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
        AiAnimalController.Animator?.SetValue(s_animate_flying, false);
        Land().Forget();
    }

    async Task Land()
    {
        await Loop.Delay(Settling, TimeKind.Game, DestroyToken);
        AiAnimalController.Animator?.SetValue(s_animate_landing, false);
        (m_landing, m_currentFlightTime, IsInAir) = (false, 0, false);
        Smooth?.Enabled = false;
        Animal.Transform.Position = m_origin;
        Flights++;
        // Returns to the height where it started: a duck must land on the water, not on the bottom of the lake.
        Animal.SetGroundSnapping(!m_ignoresGround);
    }
}
