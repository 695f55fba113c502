namespace RiderMotion;

/// <summary>
/// The joint positions of the standing figure with hanging arms and palms facing in. No bone is rotated in it, so a pose consists of
/// rotations only.
/// </summary>
static class Skeleton
{
    public const int Bones = (int)Bone.ToesL + 1, Sides = Bone.ClavicleL - Bone.ClavicleR;

    public static readonly Vector3[] Joint = new Vector3[Bones];
    public static readonly Bone[] Parent = new Bone[Bones];
    public static readonly string[] Names = Enum.GetNames<Bone>();

    static Skeleton()
    {
        Set(Bone.Hips, Bone.Hips, new(0, 0.935f, 0));
        Set(Bone.Waist, Bone.Hips, new(0, 1.025f, -0.010f));
        Set(Bone.Ribs, Bone.Waist, new(0, 1.120f, -0.014f));
        Set(Bone.Chest, Bone.Ribs, new(0, 1.220f, -0.020f));
        Set(Bone.Neck, Bone.Chest, new(0, 1.385f, -0.028f));
        Set(Bone.Head, Bone.Neck, new(0, 1.462f, -0.010f));
        Set(Bone.HairTop, Bone.Head, new(0, 1.505f, -0.112f));
        Set(Bone.HairMid, Bone.HairTop, new(0, 1.415f, -0.140f));
        Set(Bone.HairEnd, Bone.HairMid, new(0, 1.325f, -0.150f));
        Set(Bone.ClavicleR, Bone.Chest, new(0.075f, 1.360f, 0.010f));
        Set(Bone.UpperArmR, Bone.ClavicleR, new(0.157f, 1.337f, -0.022f));
        Set(Bone.ForearmR, Bone.UpperArmR, new(0.158f, 1.075f, -0.020f));
        Set(Bone.HandR, Bone.ForearmR, new(0.158f, 0.842f, -0.010f));
        Set(Bone.ThumbR, Bone.HandR, new(0.152f, 0.822f, 0.020f));
        Set(Bone.FingersR, Bone.HandR, new(0.160f, 0.757f, 0));
        Set(Bone.TipsR, Bone.FingersR, new(0.160f, 0.716f, 0));
        Set(Bone.ThighR, Bone.Hips, new(0.088f, 0.878f, 0));
        Set(Bone.ShinR, Bone.ThighR, new(0.092f, 0.478f, 0.004f));
        Set(Bone.FootR, Bone.ShinR, new(0.092f, 0.082f, -0.012f));
        Set(Bone.ToesR, Bone.FootR, new(0.096f, 0.022f, 0.095f));
    }

    public static Vector3 Flip(Vector3 p) => new(-p.X, p.Y, p.Z);

    /// <summary>Returns the same bone of the other side.</summary>
    public static Bone Other(Bone bone) => bone < Bone.ClavicleR ? bone : bone < Bone.ClavicleL ? bone + Sides : bone - Sides;

    static void Set(Bone bone, Bone parent, Vector3 joint)
    {
        (Joint[(int)bone], Parent[(int)bone]) = (joint, parent);
        if (bone >= Bone.ClavicleR) (Joint[(int)Other(bone)], Parent[(int)Other(bone)]) = (Flip(joint), Other(parent));
    }
}
