namespace Engine;

// Finds ground and obstacles around the motor.
public sealed partial class CapsuleMotor
{
    /// <summary>
    /// The drawn land is smoother than the triangles used for collisions. If the difference is smaller than this, the motor follows the
    /// drawn land.
    /// </summary>
    const float SameGround = 0.15f;

    /// <summary>The lowest point, relative to the position.</summary>
    float Sole => MathF.Min(0, Centre.Y - Height / 2);

    /// <summary>
    /// The part of the capsule above the height of a step. If its centre is ahead of the feet, it is raised on a rising slope; otherwise it
    /// would be pushed back by the slope.
    /// </summary>
    Capsule Body
    {
        get
        {
            var offset = Vector3.Transform(Centre, m_rotation);
            float rise = m_ground.IsStable ? MathF.Max(Laid(offset, m_ground.Normal).Y, 0) : 0;
            var centre = m_position + offset + new Vector3(0, rise, 0);
            float low = MathF.Max(m_position.Y + rise + Sole + StepHeight, centre.Y - Height / 2) + Radius,
                high = centre.Y + Height / 2 - Radius;
            return new(centre with { Y = MathF.Min(low, MathF.Max(high, centre.Y)) }, centre with { Y = MathF.Max(low, high) }, Radius);
        }
    }

    /// <summary>Searches for ground, from one step above the feet to this distance below them.</summary>
    Footing FindFooting(float reach)
    {
        float radius = Radius / 2, sole = m_position.Y + Sole;
        var from = m_position with { Y = sole + StepHeight + radius };
        if (!Meets(new(from, from, radius), -Vector3.UnitY, StepHeight + reach, sole + StepHeight + Skin, out var impact)) return default;

        float height = from.Y - impact.Distance - radius;
        var face = impact.Face;
        if (face.Y >= LeastLevel)
        {
            // On a slope the ball touches the ground beside its centre, at an edge below its centre; the lower of the two heights is
            // right for both.
            var way = m_position - impact.Point;
            height = MathF.Min(height, impact.Point.Y - (face.X * way.X + face.Z * way.Z) / face.Y);
            if (impact.Collider is TerrainCollider { Terrain: var land } && land.Height(m_position, out float drawn, out var smooth)
                && MathF.Abs(drawn - height) < SameGround && smooth.Y >= LeastLevel) (height, face) = (drawn, smooth);
            if (height < sole - reach) return default;
        }
        else if (IsLow(impact, sole)) face = Vector3.UnitY;
        return new(height - Sole, new(face.Y >= LeastLevel, impact.Point, face, impact.Collider));
    }

    /// <summary>A log or a slanting kerb is steep as well, but there is level ground a little further on.</summary>
    bool IsLow(in Impact impact, float sole)
    {
        var from = (impact.Point - Level(impact.Face) * Radius) with { Y = sole + 2 };
        return Meets(new(from, from, 0), -Vector3.UnitY, 2 + SnapDown, float.PositiveInfinity, out var further)
            && further.Face.Y >= LeastLevel && further.Point.Y <= sole + StepHeight + Skin;
    }

    bool HasRoomAbove(float rise) =>
        rise <= Skin || !Meets(Body, Vector3.UnitY, rise, float.PositiveInfinity, out var impact) || impact.Normal.Y > 0;

    /// <summary>Finds the nearest obstacle that the driver doesn't let pass.</summary>
    bool Meets(in Capsule capsule, Vector3 direction, float distance, float ceiling, out Impact impact)
    {
        Colliders.Renew();
        var sweep = new Sweep(capsule.A, capsule.B - capsule.A, capsule.Radius, direction, stops: true, ceiling);
        while (true)
        {
            var visitor = new Obstacles(this, sweep, distance);
            Colliders.Show(new Lane(sweep), ref visitor);
            impact = visitor.Impact;
            if (impact.Collider == null) return false;
            if (Driver == null || Driver.IsColliderValidForCollisions(impact.Collider)) return true;
            m_open.Add(impact.Collider);
            Colliders.Renew();
        }
    }

    /// <summary>Colliders that the driver has let pass become obstacles again once the capsule has left them.</summary>
    void ForgetOpen()
    {
        if (m_open.Count == 0) return;
        Colliders.Renew();
        var capsule = Whole;
        for (int i = m_open.Count - 1; i >= 0; i--)
            if (m_open[i].Leaf < 0 || !m_open[i].Shape.Touches(capsule)) m_open.RemoveAt(i);
    }

    /// <summary>Moves the motor out of colliders that overlap it.</summary>
    void LeaveSolids()
    {
        Colliders.Renew();
        float left = LongestPush;
        for (int round = 0; round < 4 && left > 0; round++)
        {
            var visitor = new Squeeze(this, Body);
            Colliders.Show(new Lane(Body.Bounds), ref visitor);
            if (visitor.Deepest == null) return;
            if (Driver != null && !Driver.IsColliderValidForCollisions(visitor.Deepest))
            {
                m_open.Add(visitor.Deepest);
                Colliders.Renew();
                continue;
            }
            float length = visitor.Way.Length(), free = MathF.Min(length + Skin / 2, left);
            m_position += visitor.Way * (free / length);
            left -= free;
        }
    }

    bool IsInWay(Collider other) =>
        !other.IsTrigger && (Solid & 1u << other.Owner.Layer) != 0 && !(m_open.Count > 0 && m_open.Contains(other)) && !IsPartOfMe(other);

    /// <summary>Whether the collider belongs to the motor's own object or its bones.</summary>
    bool IsPartOfMe(Collider other)
    {
        for (var part = other.Transform; part != null; part = part.Parent)
            if (part == Transform) return true;
        return false;
    }

    /// <summary>The ground below the feet, and the height of the motor on it.</summary>
    readonly record struct Footing(float Height, Ground Ground)
    {
        public bool IsFound => Ground.Collider != null;
        public bool IsWall(float feet) => IsFound && !Ground.IsStable && Height > feet + Skin;
    }

    struct Obstacles(CapsuleMotor motor, in Sweep sweep, float limit) : IColliderVisitor
    {
        readonly Sweep m_sweep = sweep;

        public Impact Impact = new(limit);
        public readonly float Limit => Impact.Distance;

        public void See(Collider collider)
        {
            if (motor.IsInWay(collider)) collider.Shape.Meet(m_sweep, collider, ref Impact);
        }
    }

    struct Squeeze(CapsuleMotor motor, in Capsule body) : IColliderVisitor
    {
        readonly Capsule m_body = body;

        public Collider? Deepest;
        public Vector3 Way;
        public readonly float Limit => 0;

        public void See(Collider collider)
        {
            if (motor.IsInWay(collider) && collider.Shape.Leave(m_body, out var way)
                && way.LengthSquared() > MathF.Max(1e-8f, Way.LengthSquared()))
                (Deepest, Way) = (collider, way);
        }
    }
}
