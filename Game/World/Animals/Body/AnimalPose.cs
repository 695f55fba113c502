/// <summary>
/// What an animal does at one moment: bends of trunk, neck, tail and wings, and where its feet are. Poses can be mixed at will.
/// </summary>
sealed class AnimalPose
{
    public const int ForeR = 0, ForeL = 1, HindR = 2, HindL = 3, Feet = 4;

    readonly Vector3[] m_bends = new Vector3[AnimalBones.Count];

    /// <summary>Of the hips, metres, against standing.</summary>
    public Vector3 Move;
    /// <summary>0 wings folded, 1 open.</summary>
    public float Spread;
    /// <summary>How far each foot is from where it stands (metres), and how far its heel is raised (degrees).</summary>
    public readonly Vector4[] Foot = new Vector4[Feet];
    /// <summary>0 for a foot that keeps to the ground, 1 for one that goes with the body.</summary>
    public readonly float[] Carried = new float[Feet];
    /// <summary>Feet that bear weight don't slip.</summary>
    public readonly bool[] Stands = new bool[Feet];

    /// <summary>Degrees: x bows down, y looks to the right, z lifts the right side.</summary>
    public ref Vector3 this[AnimalBone bone] => ref m_bends[(int)bone];

    public void Clear()
    {
        (Move, Spread) = (default, 0);
        Array.Clear(m_bends);
        Array.Clear(Foot);
        Array.Clear(Carried);
        Array.Fill(Stands, true);
    }

    /// <summary>Bends both sides alike.</summary>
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

    /// <summary>Goes a share of the way to another pose; feet stand as in the one that counts more.</summary>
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
