using HorseMotion;

/// <summary>Follows the hooves over the ground, and records how far they slide while they carry weight.</summary>
sealed class Footprints
{
    readonly Vector3?[] m_prints = new Vector3?[4];

    public float Slip { get; private set; }
    public int Strikes { get; private set; }

    public static Vector3 Toe(Rig rig, Hoof hoof) => hoof switch
    {
        Hoof.RightFore => rig.Carry(Bone.ForeHoofR, Joints.ForeToe),
        Hoof.LeftFore => rig.Carry(Bone.ForeHoofL, Skeleton.Mirror(Joints.ForeToe)),
        Hoof.RightHind => rig.Carry(Bone.HindHoofR, Joints.HindToe),
        _ => rig.Carry(Bone.HindHoofL, Skeleton.Mirror(Joints.HindToe)),
    };

    /// <summary>Position and heading are those of the body.</summary>
    public List<Hoof> Follow(Rig rig, Pose pose, Vector3 place, float heading)
    {
        var struck = new List<Hoof>();
        foreach (var hoof in Enum.GetValues<Hoof>())
        {
            ref var print = ref m_prints[(int)hoof];
            var toe = place + Vector3.Transform(Toe(rig, hoof), Quaternion.CreateFromAxisAngle(Vector3.UnitY, heading));
            if (pose.Grip(hoof).X < 0.001f) print = null;
            else if (print is { } start) Slip = MathF.Max(Slip, Vector3.Distance(toe, start));
            else
            {
                print = toe;
                struck.Add(hoof);
                Strikes++;
            }
        }
        return struck;
    }
}
