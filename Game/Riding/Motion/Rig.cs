namespace HorseMotion;

/// <summary>Computes the positions and rotations of the bones from a pose.</summary>
sealed class Rig
{
    public Frame Frame { get; set; } = Frame.Riding;

    readonly Quaternion[] m_turn = new Quaternion[Skeleton.Moved];
    readonly Vector3[] m_joint = new Vector3[Skeleton.Moved];

    /// <summary>For each leg, how much it is too short to reach its hoof.</summary>
    public readonly float[] Lack = new float[4];

    /// <summary>Positions and rotations are relative to the point on the ground below the horse.</summary>
    public Quaternion Turn(Bone bone) => m_turn[(int)bone];
    public Vector3 Joint(Bone bone) => m_joint[(int)bone];

    /// <summary>The current position of a point that is given for the standing horse.</summary>
    public Vector3 Carry(Bone bone, Vector3 point) =>
        m_joint[(int)bone] + Vector3.Transform(point - Frame.Joint[(int)bone], m_turn[(int)bone]);

    public void Update(Pose pose)
    {
        Trunk(pose);
        for (int i = 0; i < 4; i++) Lack[i] = Frame.Legs[i].Solve(pose, m_turn, m_joint);
    }

    /// <summary>Everything except the legs.</summary>
    public void Trunk(Pose pose)
    {
        for (int bone = 0; bone < Skeleton.Posed; bone++)
        {
            var bend = pose.Values[bone];
            var own = Quaternion.CreateFromYawPitchRoll(bend.Y, bone == (int)Bone.Belly ? 0 : bend.X,
                bone == (int)Bone.Lip ? 0 : bend.Z);
            int parent = Skeleton.Parent[bone];
            m_turn[bone] = bone == 0 ? own : m_turn[parent] * own;
            m_joint[bone] = bone == 0
                ? Frame.Joint[0] + pose.Shift
                : m_joint[parent] + Vector3.Transform(Frame.Joint[bone] - Frame.Joint[parent], m_turn[parent]);
        }
    }
}
