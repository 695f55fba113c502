using HorseMotion;

/// <summary>
/// Shapes the reins: from the left ring of the bit to the hands, down in a loop at the right shoulder, and back to the other ring. Without
/// hands they lie over the neck. All positions are relative to the horse's object.
/// </summary>
[Order(20)]
sealed class HorseReins(Transform[] bones, Transform[] joints) : Component
{
    const int Rein = 14, Bight = 11, BallsOnABone = 6;
    public const int Links = Rein + Bight + Rein;
    /// <summary>The distance between reins and skin, in metres.</summary>
    const float Clear = 0.012f;
    /// <summary>The distance between reins and mane on the right, in metres.</summary>
    const float Mane = 0.030f;
    /// <summary>The same without a rider, when the reins lie on the mane: its locks lift when the horse walks.</summary>
    const float LiftedMane = 0.045f;
    /// <summary>The same when the horse lowers its neck, and the locks slide over each other.</summary>
    const float SlidMane = 0.13f;
    /// <summary>How far the loop at the shoulder hangs down, in metres.</summary>
    const float BightDrop = 0.30f;
    /// <summary>How far the skin of the crest at the withers follows the second bone of the neck; otherwise it follows the first.</summary>
    const float FollowsNeck2 = 0.27f;

    /// <summary>The bones of the neck, which the reins must go around.</summary>
    public static readonly Bone[] Neck = [Bone.Withers, Bone.Neck1, Bone.Neck2, Bone.Neck3, Bone.Head];

    readonly Vector3[] m_way = new Vector3[Links];
    readonly (Vector3 Middle, Vector3 Right, float Radius)[] m_balls = new (Vector3, Vector3, float)[Neck.Length * BallsOnABone];
    Vector3 m_left, m_right, m_lastPlace, m_speed, m_swing;
    float m_slack, m_taken, m_mane;

    /// <summary>One bone for each joint of the reins.</summary>
    public Transform[] Joints => joints;
    /// <summary>Whether the horse wears a bridle.</summary>
    public bool AreWorn { get; set; }

    /// <summary>
    /// Contains the rein marks: the right ring of the bit, the point of the crest where the reins lie, and points on the right side of the
    /// neck, the same number for each bone.
    /// </summary>
    public HorseProportions? Body { get; set; }
    Vector3[] Marks => Body!.ReinMarks;

    /// <summary>Where the reins lie when no rider holds them, in the world.</summary>
    public Vector3 Rest => Vector3.Transform(Crest(Marks[1]), Transform.ToWorld);
    /// <summary>The middle of the bit, in the world.</summary>
    public Vector3 Bit => Vector3.Transform(Carried(Bone.Head, Marks[0] with { X = 0 }), Transform.ToWorld);

    /// <summary>
    /// Sets the position of the hands in the world, the slack of the reins, and how firmly they are held (0 to 1). The values stay until
    /// the next call.
    /// </summary>
    public void Hold(Vector3 left, Vector3 right, float slack, float taken)
    {
        (m_left, m_right) = (Vector3.Transform(left, Transform.ToLocal), Vector3.Transform(right, Transform.ToLocal));
        (m_slack, m_taken) = (slack, taken);
    }

    /// <summary>Creates the bones of the reins.</summary>
    public static SceneObject Strap(out Transform[] joints)
    {
        var all = new SceneObject("Reins", layer: "Horse");
        joints = new Transform[Links];
        for (int i = 0; i < Links; i++)
        {
            var link = new SceneObject($"Link{i}", layer: "Horse");
            all.Add(link);
            joints[i] = link.Transform;
        }
        return all;
    }

    protected override void OnLateUpdate() => Hang();

    /// <summary>Updates the reins for the current pose.</summary>
    public void Hang()
    {
        if (Body == null || !AreWorn) return;
        FeelNeck();
        var down = Vector3.TransformNormal(Swung(), Transform.ToLocal);
        // The mane is thickest where the neck is raised; on a lowered neck it has slid to the right.
        var crest = Crest(Marks[1] + new Vector3(0, Clear + Mane * float.Lerp(1.5f, 0.3f, Bent), 0));
        var right = m_balls[0].Right;
        var lies = crest - Vector3.UnitY * 0.026f + Vector3.Cross(right, Vector3.UnitY) * 0.025f;
        Vector3 leftHand = Vector3.Lerp(lies - right * 0.052f, m_left, m_taken),
            rightHand = Vector3.Lerp(lies + right * 0.105f, m_right, m_taken);
        Hang(m_way.AsSpan(0, Rein), -1, leftHand, down);
        Hang(m_way.AsSpan(Rein + Bight), 1, rightHand, down);
        m_way.AsSpan(Rein + Bight).Reverse();
        HangBight(m_way.AsSpan(Rein - 1, Bight + 2), crest, down);
        Show(right);
    }

    /// <summary>Places the reins as if the horse had held this pose for a while; for pictures.</summary>
    public void ComeToRest()
    {
        m_lastPlace = bones[(int)Bone.Withers].Position;
        m_speed = m_swing = default;
        Hang();
    }

    /// <summary>The position of the crest at the withers, where the skin moves with the neck.</summary>
    Vector3 Crest(Vector3 standing) => Vector3.Lerp(Carried(Bone.Neck1, standing), Carried(Bone.Neck2, standing), FollowsNeck2);

    /// <summary>0 for a raised neck, 1 if it is lowered by 90 degrees.</summary>
    float Bent => Math.Clamp(1 - Vector3.Dot(bones[(int)Bone.Neck1].Up, bones[(int)Bone.Withers].Up), 0, 1);

    Vector3 Carried(Bone bone, Vector3 standing) =>
        Vector3.Transform(Vector3.Transform(standing - Body!.Joints[(int)bone], bones[(int)bone].ToWorld), Transform.ToLocal);

    void FeelNeck()
    {
        m_mane = float.Lerp(float.Lerp(LiftedMane, SlidMane, Bent), Mane, m_taken);
        for (int i = 0; i < Neck.Length; i++)
        {
            var carry = Matrix4x4.CreateTranslation(-Body!.Joints[(int)Neck[i]]) * bones[(int)Neck[i]].ToWorld * Transform.ToLocal;
            for (int k = i * BallsOnABone; k < (i + 1) * BallsOnABone; k++)
            {
                var skin = Marks[2 + k];
                m_balls[k] = (Vector3.Transform(skin with { X = 0 }, carry), new(carry.M11, carry.M12, carry.M13), skin.X + Clear);
            }
        }
    }

    /// <summary>The direction in which loose reins hang: down, changed by wind and by acceleration of the withers.</summary>
    Vector3 Swung()
    {
        var place = bones[(int)Bone.Withers].Position;
        if (Clock.Delta > 0 && Vector3.DistanceSquared(place, m_lastPlace) < 1)
        {
            var speed = (place - m_lastPlace) / Clock.Delta;
            m_speed = Vector3.Lerp(m_speed, speed, 1 - MathF.Exp(-Clock.Delta * 5));
            m_swing = Vector3.Lerp(m_swing, (m_speed - speed) * 0.35f - m_speed * 0.03f, 1 - MathF.Exp(-Clock.Delta * 14));
        }
        m_lastPlace = place;
        return m_swing / MathF.Max(1, m_swing.Length() * 2) - Vector3.UnitY;
    }

    void Hang(Span<Vector3> rein, int side, Vector3 hand, Vector3 down)
    {
        var end = Marks[0];
        var bit = Carried(Bone.Head, end with { X = end.X * side });
        // Reins that lie on the neck are slightly longer than the distance to a head in its usual position.
        float far = Vector3.Distance(bit, hand), spare = Vector3.Distance(end, Marks[1]) * 1.09f - far;
        float sag = float.Lerp(MathF.Sqrt(0.375f * far * MathF.Max(spare, 0) + 0.005f), m_slack, m_taken);
        for (int i = 0; i < rein.Length; i++)
        {
            // Joints are closer together near the hand, where the rein bends most at the neck.
            float t = i / (rein.Length - 1f);
            t += 0.5f * t * (1 - t);
            rein[i] = Vector3.Lerp(bit, hand, t) + down * (4 * sag * t * (1 - t));
        }
        GoRound(rein, side);
    }

    /// <summary>
    /// The loop from the left hand over the right one and down. When no rider holds the reins, it is just the short way over the crest.
    /// </summary>
    void HangBight(Span<Vector3> bight, Vector3 crest, Vector3 down)
    {
        Vector3 left = bight[0], right = bight[^1], ahead = Vector3.Cross(m_balls[0].Right, Vector3.UnitY);
        Vector3 front = right + ahead * 0.24f + m_balls[0].Right * 0.05f + down * (BightDrop * 1.3f),
            back = right - ahead * 0.02f + down * (BightDrop * 1.4f);
        Vector3 start = Vector3.Lerp(left, right, 0.9f) + ahead * 0.10f - down * 0.05f, over = crest - (left + right) / 2;
        for (int i = 1; i < bight.Length - 1; i++)
        {
            float t = i / (bight.Length - 1f), u = 1 - t;
            var hangs = left * (u * u * u * u) + start * (4 * u * u * u * t) + (front + down * 0.1f) * (6 * u * u * t * t)
                + back * (4 * u * t * t * t) + right * (t * t * t * t);
            bight[i] = Vector3.Lerp(Vector3.Lerp(left, right, t) + over * (4 * t * u), hangs, m_taken);
        }
        if (m_taken > 0.5f) GoRound(bight[2..], 1);
    }

    /// <summary>Pushes a strap out to one side of the neck, no farther than necessary. Its ends stay in place.</summary>
    void GoRound(Span<Vector3> strap, int side)
    {
        Span<float> off = stackalloc float[strap.Length];
        var way = m_balls[BallsOnABone].Right * side;
        for (int i = 1; i < strap.Length - 1; i++) off[i] = Inside(strap[i], side);
        for (int round = 0; round < 12; round++)
            for (int i = 1; i < strap.Length - 1; i++) off[i] = MathF.Max(off[i], (off[i - 1] + off[i + 1]) / 2);
        for (int i = 1; i < strap.Length - 1; i++) strap[i] += way * off[i];
    }

    /// <summary>
    /// How far a point must move to one side to be outside the neck. The balls that stand for the neck have soft edges, so that the reins
    /// don't jump over them.
    /// </summary>
    float Inside(Vector3 place, int side)
    {
        float deepest = 0, hair = side > 0 ? m_mane : 0;
        foreach (var (middle, right, radius) in m_balls)
        {
            var away = place - middle;
            float aside = Vector3.Dot(away, right) * side;
            // A point beyond the middle is on the other side of the neck and hidden there.
            aside = MathF.Max(aside, -0.4f * radius);
            deepest = MathF.Max(deepest, radius + hair - (away.LengthSquared() - aside * aside) / (2.4f * radius) - aside);
        }
        return deepest;
    }

    void Show(Vector3 right)
    {
        var face = -right;
        for (int i = 0; i < Links; i++)
        {
            var along = Vector3.Normalize(m_way[Math.Min(i + 1, Links - 1)] - m_way[Math.Max(i - 1, 0)]);
            // The strap lies flat against the neck; the part between the hands is turned over.
            if (i < Rein || i >= Rein + Bight) face += right * MathF.Sign(Vector3.Dot(face, right));
            face = Vector3.Normalize(face - along * Vector3.Dot(face, along));
            (Joints[i].LocalPosition, Joints[i].LocalRotation) = (m_way[i], Angles.Look(along, face));
        }
    }
}
