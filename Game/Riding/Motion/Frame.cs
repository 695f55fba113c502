namespace HorseMotion;

/// <summary>
/// The skeleton of one build, scaled by the length of its legs. All horses can share the same poses, and the legs are computed with their
/// real proportions.
/// </summary>
sealed class Frame
{
    public static readonly Frame Riding = new(Skeleton.Joint, [Joints.ForeToe, Joints.HindToe]);

    readonly Vector3[] m_toes = new Vector3[4], m_shifts = new Vector3[4];

    /// <summary>The length of the legs in relation to a riding horse's.</summary>
    public float Size { get; }
    public Vector3[] Joint { get; }
    public Leg[] Legs { get; }
    /// <summary>
    /// How much lower the body is than a riding horse's. Foals stand on nearly straight legs, which couldn't reach any farther otherwise.
    /// </summary>
    public float Stoop { get; }

    /// <summary>The joints in metres, and the tips of the right hooves, front and back.</summary>
    public Frame(Vector3[] joints, Vector3[] toes)
    {
        Size = Reach(joints) / Reach(Skeleton.Joint);
        Joint = [.. joints.Select(joint => joint / Size)];
        for (var hoof = Hoof.RightFore; hoof <= Hoof.LeftHind; hoof++)
        {
            bool fore = hoof <= Hoof.LeftFore, left = hoof is Hoof.LeftFore or Hoof.LeftHind;
            Vector3 toe = toes[fore ? 0 : 1] / Size, usual = fore ? Joints.ForeToe : Joints.HindToe;
            m_toes[(int)hoof] = left ? Skeleton.Mirror(toe) : toe;
            m_shifts[(int)hoof] = (left ? Skeleton.Mirror(toe - usual) : toe - usual) with { Y = 0 };
        }
        const float ofSlack = 1.3f;
        Stoop = ofSlack * MathF.Max(0, Slack(Skeleton.Joint) - Slack(Joint));
        Legs = [.. Enum.GetValues<Hoof>().Select(hoof => new Leg(this, hoof))];
    }

    /// <summary>The tip of a hoof of the standing horse.</summary>
    public Vector3 Toe(Hoof hoof) => m_toes[(int)hoof];
    /// <summary>The difference between the position of this hoof and that of a riding horse.</summary>
    public Vector3 Shift(Hoof hoof) => m_shifts[(int)hoof];

    /// <summary>How much longer a hind leg would be if it were straight.</summary>
    static float Slack(Vector3[] joints) =>
        Reach(joints) - Vector3.Distance(joints[(int)Bone.ThighR], joints[(int)Bone.HindPasternR]);

    static float Reach(Vector3[] joints)
    {
        float length = 0;
        for (var bone = Bone.ThighR; bone < Bone.HindPasternR; bone++) length += Vector3.Distance(joints[(int)bone], joints[(int)bone + 1]);
        return length;
    }
}
