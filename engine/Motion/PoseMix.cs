namespace Engine;

/// <summary>Sums up weighted poses of one skeleton.</summary>
sealed class PoseMix(Skeleton skeleton, MotionValues values, List<string> markers)
{
    BoneSum[] m_sums = [];

    public MotionValues Values => values;
    public List<string> Markers => markers;
    public bool Adds { get; init; }
    public double Passed { get; set; }
    public ReadOnlySpan<BoneSum> Sums => m_sums;

    public void Clear()
    {
        if (m_sums.Length != skeleton.Count) m_sums = new BoneSum[skeleton.Count];
        else Array.Clear(m_sums);
    }

    /// <summary>Bones that the skeleton doesn't have share slot 0, which is never read.</summary>
    public ref BoneSum Bone(BoneId bone) => ref m_sums[skeleton.Slot(bone)];

    public void Add(PoseMix other, float weight)
    {
        if (other.m_sums.Length != m_sums.Length) return;
        for (int i = 1; i < m_sums.Length; i++) m_sums[i].Add(other.m_sums[i], weight);
    }
}

/// <summary>Weighted sums for one bone, with the total weight of each.</summary>
struct BoneSum
{
    public Quaternion Rotation;
    public Vector3 Position, Scale;
    public float Turned, Moved, Stretched;

    public void Turn(Quaternion rotation, float weight)
    {
        // A rotation and its negative are equal; they have to point to the same side before they are added.
        Rotation += rotation * (Quaternion.Dot(Rotation, rotation) < 0 ? -weight : weight);
        Turned += weight;
    }

    public void Move(Vector3 position, float weight)
    {
        Position += position * weight;
        Moved += weight;
    }

    public void Stretch(Vector3 scale, float weight)
    {
        Scale += scale * weight;
        Stretched += weight;
    }

    public void Add(in BoneSum other, float weight)
    {
        Turn(other.Rotation, weight);
        Turned += (other.Turned - 1) * weight;
        Position += other.Position * weight;
        Moved += other.Moved * weight;
        Scale += other.Scale * weight;
        Stretched += other.Stretched * weight;
    }
}
