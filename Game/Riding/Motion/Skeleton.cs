namespace HorseMotion;

/// <summary>The bones of a horse. Their rotations are 0 in the standing horse.</summary>
static class Skeleton
{
    /// <summary>The number of bones that a pose contains. They come first.</summary>
    public const int Posed = 19;
    /// <summary>The number of all animated bones; those after them only swing or are held.</summary>
    public const int Moved = 41;
    public const int Bones = (int)Bone.StirrupL + 1;

    public static readonly Vector3[] Joint = new Vector3[Bones];
    public static readonly int[] Parent = new int[Bones];
    /// <summary>The path of each bone below the root of the skeleton.</summary>
    public static readonly string[] Path = new string[Bones];

    static Skeleton()
    {
        Set(Bone.Trunk, Bone.Trunk, new(0, 1.22f, 0.02f));
        Set(Bone.Belly, Bone.Trunk, new(0, 1.28f, 0.02f));
        Set(Bone.Loin, Bone.Trunk, Joints.Loin);
        Set(Bone.Pelvis, Bone.Loin, Joints.Pelvis);
        Set(Bone.Chest, Bone.Trunk, Joints.Back);
        Set(Bone.Withers, Bone.Chest, Joints.Withers);
        Set(Bone.Neck1, Bone.Withers, Joints.NeckBase);
        Set(Bone.Neck2, Bone.Neck1, Vector3.Lerp(Joints.NeckBase, Joints.NeckMid, 0.65f));
        Set(Bone.Neck3, Bone.Neck2, Vector3.Lerp(Joints.NeckMid, Joints.Poll, 0.3f));
        Set(Bone.Head, Bone.Neck3, Joints.Poll);
        Set(Bone.Jaw, Bone.Head, Joints.Jaw);
        Set(Bone.Lip, Bone.Head, Joints.Lip);
        Set(Bone.EarR, Bone.Head, Joints.EarBase);
        Set(Bone.EarL, Bone.Head, Mirror(Joints.EarBase));
        for (int i = 0; i < 5; i++)
            Set(Bone.Tail1 + i, i == 0 ? Bone.Pelvis : Bone.Tail1 + i - 1, Tail(i / 5f));

        SetLeg(Bone.ScapulaR, Bone.Withers,
            [ScapulaTop, Joints.Shoulder, Joints.Elbow, Joints.Knee, Joints.ForeFetlock, Joints.ForeCoronet]);
        SetLeg(Bone.ThighR, Bone.Pelvis, [Joints.Hip, Joints.Stifle, Joints.Hock, Joints.HindFetlock, Joints.HindCoronet]);
        Bone[] crest = [Bone.Neck3, Bone.Neck2, Bone.Neck1, Bone.Withers];
        for (int i = 0; i < 4; i++) SetLock(Bone.Mane1 + i * 2, crest[i], Crest(0.1f + i * 0.27f), new(0.10f + i * 0.028f, -0.23f, -0.02f));
        SetLock(Bone.Forelock, Bone.Head, new(0, 1.985f, 1.10f), new(0, -0.06f, 0.10f));
        // The saddle sets the positions of these three bones.
        for (var bone = Bone.Seat; bone <= Bone.StirrupL; bone++) Set(bone, Bone.Chest, Joints.Back);
        for (int bone = 0; bone < Bones; bone++)
            Path[bone] = bone == 0 ? nameof(Bone.Trunk) : $"{Path[Parent[bone]]}/{(Bone)bone}";
    }

    /// <summary>The shoulder blade isn't connected to the ribs; it turns around a point near its upper edge.</summary>
    public static Vector3 ScapulaTop => new(0.12f, 1.33f, 0.40f);

    /// <summary>A curve through the three joints of the tail, from 0 to 1.</summary>
    public static Vector3 Tail(float t) =>
        Joints.Dock * (1 - t) * (1 - 2 * t) + Joints.TailMid * 4 * t * (1 - t) + Joints.TailEnd * t * (2 * t - 1);

    /// <summary>The line on which the mane grows, from 0 behind the ears to 1 at the withers.</summary>
    public static Vector3 Crest(float t) =>
        Vector3.Lerp(new(0, 1.99f, 1.04f), new(0, 1.54f, 0.35f), t) + new Vector3(0, 0.07f * MathF.Sin(t * MathF.PI), 0);

    public static Vector3 Mirror(Vector3 p) => new(-p.X, p.Y, p.Z);

    public static Bone Mirror(Bone right) => right switch
    {
        Bone.EarR => Bone.EarL,
        >= Bone.ScapulaR and < Bone.ScapulaL => right + 6,
        >= Bone.ThighR and < Bone.ThighL => right + 5,
        _ => right,
    };

    static void SetLock(Bone first, Bone parent, Vector3 root, Vector3 way)
    {
        Set(first, parent, root);
        Set(first + 1, first, root + way);
    }

    static void SetLeg(Bone first, Bone parent, Vector3[] joints)
    {
        for (int i = 0; i < joints.Length; i++)
        {
            Set(first + i, i == 0 ? parent : first + i - 1, joints[i]);
            Set(first + i + joints.Length, i == 0 ? parent : first + i + joints.Length - 1, Mirror(joints[i]));
        }
    }

    static void Set(Bone bone, Bone parent, Vector3 joint)
    {
        Joint[(int)bone] = joint;
        Parent[(int)bone] = (int)parent;
    }
}
