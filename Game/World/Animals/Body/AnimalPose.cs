/// <summary>The pose of an animal: rotations of trunk, neck, tail and wings, and positions of the feet. Poses can be blended.</summary>
sealed class AnimalPose
{
    public const int ForeR = 0, ForeL = 1, HindR = 2, HindL = 3, Feet = 4;

    readonly Vector3[] m_bends = new Vector3[AnimalBones.Count];

    /// <summary>Offset of the hips from their standing position, in metres.</summary>
    public Vector3 Move;
    /// <summary>0 for folded wings, 1 for open ones.</summary>
    public float Spread;
    /// <summary>Offset of each foot from its standing position in metres, and how far its heel is lifted in degrees.</summary>
    public readonly Vector4[] Foot = new Vector4[Feet];
    /// <summary>0 if the foot follows the ground, 1 if it moves with the body.</summary>
    public readonly float[] Carried = new float[Feet];
    /// <summary>True for feet that bear weight and must not slide.</summary>
    public readonly bool[] Stands = new bool[Feet];

    /// <summary>In degrees: X bends down, Y turns to the right, Z lifts the right side.</summary>
    public ref Vector3 this[AnimalBone bone] => ref m_bends[(int)bone];

    public void Clear()
    {
        (Move, Spread) = (default, 0);
        Array.Clear(m_bends);
        Array.Clear(Foot);
        Array.Clear(Carried);
        Array.Fill(Stands, true);
    }

    /// <summary>Rotates the bones on both sides symmetrically.</summary>
    public void Both(AnimalBone right, float x, float y = 0, float z = 0)
    {
        this[right] += new Vector3(x, y, z);
        this[right.Left()] += new Vector3(x, -y, -z);
    }

    /// <summary>Turns neck and head together.</summary>
    public void Look(float down, float right, float tilt = 0)
    {
        this[AnimalBone.Neck] += new Vector3(down * 0.45f, right * 0.35f, 0);
        this[AnimalBone.Nape] += new Vector3(down * 0.3f, right * 0.3f, 0);
        this[AnimalBone.Head] += new Vector3(down * 0.25f, right * 0.35f, tilt);
    }

    /// <summary>Blends towards another pose. The feet stand as in the pose with the larger weight.</summary>
    public void Mix(AnimalPose other, float share)
    {
        if (share <= 0) return;
        Move = Vector3.Lerp(Move, other.Move, share);
        Spread = float.Lerp(Spread, other.Spread, share);
        for (int i = 0; i < m_bends.Length; i++) m_bends[i] = Vector3.Lerp(m_bends[i], other.m_bends[i], share);
        for (int i = 0; i < Feet; i++)
        {
            Foot[i] = Vector4.Lerp(Foot[i], other.Foot[i], share);
            Carried[i] = float.Lerp(Carried[i], other.Carried[i], share);
            if (share > 0.5f) Stands[i] = other.Stands[i];
        }
    }
}
