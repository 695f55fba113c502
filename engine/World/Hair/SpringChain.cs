namespace Engine;

/// <summary>
/// Simulates one root bone and all bones below it. The tip of each bone swings, and the bone is turned towards it, so that its length
/// never changes. Positions are relative to the root, which keeps the motion smooth at any speed of the horse.
/// </summary>
sealed class SpringChain
{
    const float Part = 1 / 60f, WideTurn = 60;
    /// <summary>In m/s. If the root moves faster, its owner was moved or turned at once, and the chain must not be thrown aside.</summary>
    const float Fastest = 30;
    /// <summary>The share of the way back to the animated pose per step, at full stiffness.</summary>
    const float StrongestPull = 0.4f;
    /// <summary>The speed in metres per second at which gusts reach full strength.</summary>
    const float Gale = 9;
    /// <summary>The distance in metres after which the pattern of gusts repeats.</summary>
    const float GustsRepeat = MathF.Tau * 10;

    readonly SpringJoint[] m_joints;
    readonly Transform m_root;

    Vector3 m_place, m_speed;
    Quaternion m_turn;
    float m_time, m_blown;
    bool m_isSettled;

    /// <summary>The number delays the gusts, so that the chains don't all move alike.</summary>
    public SpringChain(Transform root, Curve? alongChain, int number)
    {
        (m_root, m_blown) = (root, -0.55f * number);
        var joints = new List<SpringJoint>();
        Gather(root, -1, 0, joints);
        m_joints = [.. joints];
        int deepest = 0;
        foreach (ref var joint in m_joints.AsSpan()) deepest = Math.Max(deepest, joint.Depth);
        foreach (ref var joint in m_joints.AsSpan()) joint.Stiffness = alongChain?.At(joint.Depth / (float)Math.Max(1, deepest)) ?? 1;
    }

    public void Settle() => m_isSettled = false;

    public void Release()
    {
        foreach (ref var joint in m_joints.AsSpan()) joint.Release();
    }

    public void Swing(Springs springs, float time)
    {
        if (!m_root) return;
        foreach (ref var joint in m_joints.AsSpan()) joint.TakeAnimation();
        var turn = m_root.Parent?.Rotation ?? Quaternion.Identity;
        var place = m_root.Position;
        float scale = m_root.Scale.X;
        bool isMoved = Vector3.Distance(place, m_place) > Fastest * MathF.Max(time, Part) || Angles.Between(m_turn, turn) > WideTurn;
        if (!m_isSettled || isMoved) Rest(turn, scale);
        else if (time > 0) Pass(springs, place, turn, scale, time);
        (m_place, m_turn) = (place, turn);
        Show(turn, scale, m_time / Part);
    }

    void Pass(Springs springs, Vector3 place, Quaternion turn, float scale, float time)
    {
        var speed = (place - m_place) / time;
        m_time = MathF.Min(m_time + time, 6 * Part);
        if (m_time < Part) return;
        // Hair lags behind when the root speeds up.
        var lag = (speed - m_speed) * (springs.Inertia * Part);
        for (; m_time >= Part; m_time -= Part)
        {
            Move(springs, place, turn, scale, speed * Part, lag);
            lag = default;
        }
        m_speed = speed;
    }

    /// <summary>Sets the animated pose without any motion.</summary>
    void Rest(Quaternion turn, float scale)
    {
        for (int i = 0; i < m_joints.Length; i++)
        {
            ref var joint = ref m_joints[i];
            Place(ref joint, turn, scale);
            joint.Turn = joint.Animated;
            joint.Tip = joint.LastTip = joint.Pivot + Vector3.Transform(joint.Way, joint.Turn) * scale;
        }
        m_speed = default;
        m_time = 0;
        m_isSettled = true;
    }

    void Move(Springs springs, Vector3 place, Quaternion turn, float scale, Vector3 wind, Vector3 lag)
    {
        float pull = StrongestPull * springs.Stiffness * springs.Stiffness;
        float gravity = Physics.Gravity.Length(), fall = gravity * Part * Part * springs.Weight;
        var up = gravity > 0 ? Physics.Gravity / -gravity : Vector3.UnitY;
        float blows = wind.Length(), gusts = MathF.Min(1, blows / (Gale * Part));
        m_blown = (m_blown + blows) % GustsRepeat;
        for (int i = 0; i < m_joints.Length; i++)
        {
            ref var joint = ref m_joints[i];
            Place(ref joint, turn, scale);
            var rest = joint.Pivot + Vector3.Transform(joint.Way, joint.Animated) * scale;
            var way = joint.Tip - joint.LastTip - lag;
            var led = joint.Parent < 0 ? default : m_joints[joint.Parent].Tip - m_joints[joint.Parent].LastTip;
            way += (led - way) * springs.Friction;
            way -= (way + wind - Gust(springs, wind, blows, joint.Depth) * gusts) * springs.Damping;
            var tip = joint.Tip + way - (up + Vector3.Transform(joint.Held, joint.Animated)) * fall;
            tip += (rest - tip) * (pull * joint.Stiffness);
            foreach (var shape in springs.Shapes) tip = Outside(shape, tip, place);
            joint.LastTip = joint.Tip;
            var bone = Along(tip - joint.Pivot, rest - joint.Pivot, joint.Length * scale);
            if (springs.WidestTurn < 180) bone = Within(springs.WidestTurn, Vector3.Transform(joint.Way, joint.Still), bone);
            joint.Tip = joint.Pivot + bone;
            joint.Turn = Between(rest - joint.Pivot, joint.Tip - joint.Pivot) * joint.Animated;
        }
    }

    /// <summary>Waves that run along the chain, faster in stronger wind.</summary>
    Vector3 Gust(Springs springs, Vector3 wind, float blows, int depth)
    {
        var gust = new Vector3(0, blows * springs.Lift, 0);
        if (springs.Flutter == 0) return gust;
        float way = m_blown - 0.4f * depth, aside = MathF.Sin(way * 1.7f), up = MathF.Sin(way * 2.9f);
        return gust + new Vector3(wind.Z * aside, blows * up, -wind.X * aside) * springs.Flutter;
    }

    void Show(Quaternion turn, float scale, float share)
    {
        for (int i = 0; i < m_joints.Length; i++)
        {
            ref var joint = ref m_joints[i];
            Place(ref joint, turn, scale);
            var tip = Vector3.Lerp(joint.LastTip, joint.Tip, share);
            joint.Turn = Between(Vector3.Transform(joint.Way, joint.Animated), tip - joint.Pivot) * joint.Animated;
            joint.Write(joint.Parent < 0 ? turn : m_joints[joint.Parent].Turn);
        }
    }

    /// <summary>Computes the start and the animated direction of the bone, after the bones above it have turned.</summary>
    void Place(ref SpringJoint joint, Quaternion turn, float scale)
    {
        if (joint.Parent < 0)
        {
            joint.Still = joint.Animated = turn * joint.Local;
            return;
        }
        ref readonly var parent = ref m_joints[joint.Parent];
        joint.Pivot = parent.Pivot + Vector3.Transform(joint.Offset, parent.Turn) * scale;
        joint.Animated = parent.Turn * joint.Local;
        joint.Still = parent.Still * joint.Local;
    }

    static Vector3 Outside(SpringShape shape, Vector3 tip, Vector3 place)
    {
        var bone = shape.Bone.ToWorld;
        Vector3 from = Vector3.Transform(shape.From, bone) - place, to = Vector3.Transform(shape.To, bone) - place;
        var core = Closest.OnSegment(from, to, tip);
        var way = tip - core;
        float length = way.Length();
        return length >= shape.Radius || length < 1e-6f ? tip : core + way * (shape.Radius / length);
    }

    static Vector3 Along(Vector3 way, Vector3 otherwise, float length)
    {
        if (way.LengthSquared() < 1e-10f) way = otherwise;
        return way * (length / MathF.Max(1e-9f, way.Length()));
    }

    /// <summary>Turns a direction back if it is more than this many degrees away from the middle one.</summary>
    static Vector3 Within(float degrees, Vector3 middle, Vector3 way)
    {
        middle = Vector3.Normalize(middle);
        float length = way.Length(), along = Vector3.Dot(way, middle);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var across = way - middle * along;
        if (along >= length * cos || across.LengthSquared() < 1e-10f) return way;
        return (middle * cos + Vector3.Normalize(across) * sin) * length;
    }

    /// <summary>The smallest rotation from one direction to the other.</summary>
    static Quaternion Between(Vector3 from, Vector3 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        if (lengths < 1e-12f) return Quaternion.Identity;
        var axis = Vector3.Cross(from, to);
        float w = lengths + Vector3.Dot(from, to);
        return w < 1e-6f * lengths ? new(Vector3.Normalize(Square(from)), 0) : Quaternion.Normalize(new(axis, w));
    }

    static Vector3 Square(Vector3 way) => Vector3.Cross(way, MathF.Abs(way.Y) < 0.9f * way.Length() ? Vector3.UnitY : Vector3.UnitX);

    static void Gather(Transform bone, int parent, int depth, List<SpringJoint> joints)
    {
        int index = joints.Count;
        joints.Add(new(bone, parent, depth));
        for (int i = 0; i < bone.Count; i++) Gather(bone[i], index, depth + 1, joints);
    }
}
