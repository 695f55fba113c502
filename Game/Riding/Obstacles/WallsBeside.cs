/// <summary>
/// Finds long walls and fences beside a horse, and keeps it so far away from them that the rider's leg doesn't touch them. Single posts and
/// trees don't count, nor do the ends of walls at a gate.
/// </summary>
struct WallsBeside
{
    /// <summary>The distance to keep between the middle of the horse and a wall, in metres.</summary>
    const float Room = 1;
    /// <summary>
    /// How far to the side walls are searched, and where along the horse: a wall counts if it is beside both its head and its croup.
    /// </summary>
    const float Sight = 1.7f, Head = 1.5f, Croup = -0.8f, Hock = 0.5f;
    /// <summary>How much the horse turns away for each metre that it is too close, as a sine.</summary>
    const float Turns = 0.5f;
    /// <summary>The player wants to jump, or to stop there, if the direction leads more steeply towards the wall than this sine.</summary>
    const float Steep = -0.6f;

    static readonly uint s_walls = SolidLayers.Visible | Layers.Mask("Fence");

    Vector3 m_leftNormal, m_rightNormal;
    float m_left, m_right;

    public static WallsBeside Of(CapsuleMotor motor)
    {
        var walls = default(WallsBeside);
        walls.m_left = Find(motor, -motor.Right, out walls.m_leftNormal);
        walls.m_right = Find(motor, motor.Right, out walls.m_rightNormal);
        return walls;
    }

    /// <summary>Turns a direction that leads too close to a wall.</summary>
    public readonly Vector3 KeepAway(Vector3 direction)
    {
        // Between two fences that are close together, the horse goes in the middle.
        float room = MathF.Min(Room, (m_left + m_right) / 2);
        return KeepAway(KeepAway(direction, m_leftNormal, room - m_left), m_rightNormal, room - m_right);
    }

    static Vector3 KeepAway(Vector3 direction, Vector3 normal, float lacks)
    {
        float away = Vector3.Dot(direction, normal), least = lacks * Turns;
        if (normal == default || away >= least || away < Steep) return direction;
        var along = direction - normal * away;
        return Vector3.Normalize(along) * MathF.Sqrt(1 - least * least) + normal * least;
    }

    /// <summary>Returns the distance from the middle of the horse; infinite if there is no wall.</summary>
    static float Find(CapsuleMotor motor, Vector3 side, out Vector3 normal)
    {
        normal = default;
        var forward = motor.AlongGround(motor.Forward);
        var middle = motor.Position + new Vector3(0, Hock, 0);
        if (!Physics.Find(new(middle + forward * Head, side, Sight, s_walls), out var first) || !IsWall(first)
            || !Physics.Find(new(middle + forward * Croup, side, Sight, s_walls), out var last) || !IsWall(last)
            || Vector3.Dot(first.Normal, last.Normal) < 0.95f) return float.PositiveInfinity;
        normal = Vector3.Normalize((first.Normal + last.Normal) with { Y = 0 });
        return Vector3.Dot(middle - (first.Point + last.Point) / 2, normal);
    }

    static bool IsWall(in Hit hit) => hit.Collider is BoxCollider && MathF.Abs(hit.Normal.Y) < 0.3f;
}
