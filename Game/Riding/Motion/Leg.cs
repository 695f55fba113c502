namespace HorseMotion;

/// <summary>
/// Computes the joints of a leg between trunk and hoof. Tendons connect the joints of a horse's leg, so the bend of knee or hock follows
/// from the required length; elbow or stifle then completes the triangle.
/// </summary>
sealed class Leg
{
    const float Locked = 4 * MathF.PI / 180;
    const int Steps = 64;

    readonly Frame m_frame;
    readonly Hoof m_which;
    readonly Bone m_first;
    readonly bool m_fore;
    readonly float m_bend, m_side, m_upper, m_middle, m_lower, m_upperRest, m_middleRest, m_lowerRest, m_bladeRest;
    readonly Vector3 m_blade, m_root, m_pastern, m_hoof;
    readonly float[] m_fold = new float[Steps + 1];
    float m_shortest, m_longest;

    /// <summary>The joints and toes of the frame must be set.</summary>
    public Leg(Frame frame, Hoof hoof)
    {
        (m_frame, m_which) = (frame, hoof);
        m_fore = hoof is Hoof.RightFore or Hoof.LeftFore;
        bool right = hoof is Hoof.RightFore or Hoof.RightHind;
        m_bend = m_fore ? 1 : -1;
        m_first = m_fore ? right ? Bone.ScapulaR : Bone.ScapulaL : right ? Bone.ThighR : Bone.ThighL;

        int at = (int)m_first;
        var joints = frame.Joint;
        m_blade = joints[at];
        if (m_fore) at++;
        var (a, b, c, fetlock, coronet) = (joints[at], joints[at + 1], joints[at + 2], joints[at + 3], joints[at + 4]);
        m_root = a;
        m_pastern = fetlock - coronet;
        m_hoof = coronet - frame.Toe(hoof);
        m_side = fetlock.X - a.X;
        (m_upper, m_middle, m_lower) = (Length(b - a), Length(c - b), Length(fetlock - c));
        (m_upperRest, m_middleRest, m_lowerRest) = (Lean(b - a), Lean(c - b), Lean(fetlock - c));
        m_bladeRest = Lean(fetlock - m_blade);
        FillFolds();
    }

    /// <summary>Computes the bend of knee or hock for every length of the leg.</summary>
    void FillFolds()
    {
        float foldRest = m_bend * (m_lowerRest - m_middleRest), aboveRest = m_bend * (m_upperRest - m_middleRest),
            share = m_fore ? 0.55f : 1;
        float Reach(float fold)
        {
            float above = aboveRest + share * (fold - foldRest);
            return (m_upper * Direction(0) + m_middle * Direction(-above) + m_lower * Direction(fold - above)).Length();
        }
        const float least = 0.03f, most = 2.7f;
        (m_longest, m_shortest) = (Reach(least), Reach(most));
        float angle = least;
        for (int i = 0; i <= Steps; i++)
        {
            float reach = m_longest - (m_longest - m_shortest) * i * i / (Steps * Steps);
            while (Reach(angle) > reach && angle < most) angle += 0.0005f;
            m_fold[i] = angle;
        }
    }

    /// <summary>The shoulder blade follows the leg, more when the leg is behind than when it is in front.</summary>
    static float Slide(float lean) => 0.5f * lean * (1 + MathF.Max(lean, -0.5f));

    /// <summary>The steps are denser near the full length, where a small change of length bends the joint a lot.</summary>
    float FoldFor(float reach)
    {
        float at = MathF.Sqrt(Math.Clamp((m_longest - reach) / (m_longest - m_shortest), 0, 1)) * Steps;
        int i = Math.Min((int)at, Steps - 1);
        return float.Lerp(m_fold[i], m_fold[i + 1], at - i);
    }

    /// <summary>
    /// Requires the rotations and positions of the trunk, and adds those of this leg. Returns how much the leg is too short to reach its
    /// hoof.
    /// </summary>
    public float Solve(Pose pose, Span<Quaternion> turn, Span<Vector3> joint)
    {
        var (hoofTurn, pasternTurn) = Turns(pose.Tilt(m_which), pose.Grip(m_which).Z);
        var fetlock = pose.Toe(m_which) + Vector3.Transform(m_hoof, hoofTurn) + Vector3.Transform(m_pastern, pasternTurn);
        int bone = (int)m_first, trunk = Skeleton.Parent[bone];
        var bends = Bend(fetlock, pose.Grip(m_which).Y, turn[trunk], joint[trunk]);
        if (m_fore) Place(bone++, turn[trunk] * Pitch(bends.Slide), turn, joint);
        Place(bone++, bends.Plane * Pitch(bends.Upper - m_upperRest), turn, joint);
        Place(bone++, bends.Plane * Pitch(bends.Middle - m_middleRest), turn, joint);
        Place(bone++, bends.Plane * Pitch(bends.Lower - m_lowerRest), turn, joint);
        Place(bone++, pasternTurn, turn, joint);
        Place(bone, hoofTurn, turn, joint);
        return bends.Lack;
    }

    /// <summary>
    /// The movement of the shoulder blade, the plane of the leg, and the angles of its three long segments in this plane.
    /// </summary>
    record struct Bends(float Slide, Quaternion Plane, float Upper, float Middle, float Lower, float Lack);

    Bends Bend(Vector3 fetlock, float locked, Quaternion body, Vector3 at)
    {
        var goal = Vector3.Transform(fetlock - at, Quaternion.Conjugate(body)) + m_frame.Joint[Skeleton.Parent[(int)m_first]];
        float slide = 0;
        var way = goal - m_root;
        if (m_fore)
        {
            slide = Slide(Lean(goal - m_blade) - m_bladeRest);
            way = goal - m_blade - Vector3.Transform(m_root - m_blade, Pitch(slide));
            // If the leg is too short, the shoulder blade moves further; one radian adds about a third of a metre.
            slide += MathF.Max(0, way.Length() - m_upper - m_middle - m_lower + 0.016f) / 0.33f;
            way = goal - m_blade - Vector3.Transform(m_root - m_blade, Pitch(slide));
        }

        float down = MathF.Sqrt(MathF.Max(way.X * way.X + way.Y * way.Y - m_side * m_side, 1e-6f));
        var plane = body * Roll(MathF.Atan2(way.X, -way.Y) - MathF.Atan2(m_side, down));
        float reach = MathF.Sqrt(down * down + way.Z * way.Z), lean = MathF.Atan2(-way.Z, down);

        float folded = FoldFor(reach);
        if (locked < 0) folded = float.Lerp(folded, m_fore ? 2.95f : 2.7f, -locked);
        else if (m_fore) folded = float.Lerp(folded, Locked, locked);
        float rest = MathF.Sqrt(m_middle * m_middle + m_lower * m_lower + 2 * m_middle * m_lower * MathF.Cos(folded));
        float lack = MathF.Max(0, reach - m_upper - rest + 0.001f);
        reach = MathF.Max(reach - lack, MathF.Abs(m_upper - rest) + 0.001f);

        float upperLean = lean + m_bend * Corner(m_upper, reach, rest);
        var rise = reach * Direction(lean) - m_upper * Direction(upperLean);
        float middleLean = MathF.Atan2(-rise.X, -rise.Y) - m_bend * Corner(m_middle, rest, m_lower);
        return new(slide, plane, upperLean, middleLean, middleLean + m_bend * folded, lack);
    }

    /// <summary>The offset from the toe to the fetlock.</summary>
    public Vector3 ToFetlock(Vector3 tilt)
    {
        var (hoofTurn, pasternTurn) = Turns(tilt, 0);
        return Vector3.Transform(m_hoof, hoofTurn) + Vector3.Transform(m_pastern, pasternTurn);
    }

    /// <summary>The pitch of the cannon bone when the fetlock is in the air at this position.</summary>
    public float CannonPitch(Vector3 fetlock, float locked, Rig trunk)
    {
        int parent = Skeleton.Parent[(int)m_first];
        var bends = Bend(fetlock, locked, trunk.Turn((Bone)parent), trunk.Joint((Bone)parent));
        var turned = bends.Plane * Pitch(bends.Lower - m_lowerRest);
        return 2 * MathF.Atan2(turned.X, turned.W);
    }

    static (Quaternion Hoof, Quaternion Pastern) Turns(Vector3 tilt, float roll)
    {
        var yaw = Quaternion.CreateFromAxisAngle(Vector3.UnitY, tilt.Z);
        return (yaw * Roll(roll) * Pitch(tilt.X), yaw * Roll(roll * 0.5f) * Pitch(tilt.Y));
    }

    void Place(int bone, Quaternion turned, Span<Quaternion> turn, Span<Vector3> joint)
    {
        int parent = Skeleton.Parent[bone];
        turn[bone] = turned;
        joint[bone] = joint[parent] + Vector3.Transform(m_frame.Joint[bone] - m_frame.Joint[parent], turn[parent]);
    }

    /// <summary>The angle between two sides of a triangle with known lengths, opposite the third side.</summary>
    static float Corner(float a, float b, float opposite) =>
        MathF.Acos(Math.Clamp((a * a + b * b - opposite * opposite) / (2 * a * b), -1, 1));

    /// <summary>Positive when the lower end is behind the upper one.</summary>
    static float Lean(Vector3 segment) => MathF.Atan2(-segment.Z, -segment.Y);
    static Vector2 Direction(float lean) => new(-MathF.Sin(lean), -MathF.Cos(lean));
    static float Length(Vector3 segment) => MathF.Sqrt(segment.Y * segment.Y + segment.Z * segment.Z);
    static Quaternion Pitch(float angle) => new(MathF.Sin(angle / 2), 0, 0, MathF.Cos(angle / 2));
    static Quaternion Roll(float angle) => new(0, 0, MathF.Sin(angle / 2), MathF.Cos(angle / 2));
}
