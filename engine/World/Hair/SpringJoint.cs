namespace Engine;

/// <summary>A swinging bone; places are in the world's directions, counted from the root.</summary>
struct SpringJoint
{
    readonly Transform m_bone;
    Quaternion m_written;

    public readonly int Parent, Depth;
    /// <summary>From the bone to its tip, in its own space.</summary>
    public readonly Vector3 Way;
    public readonly float Length;
    public float Stiffness;

    /// <summary>As animated, below the parent.</summary>
    public Vector3 Offset;
    public Quaternion Local;

    /// <summary>The part of gravity that the bone's own stiffness bears in the rest pose, in its own space.</summary>
    public Vector3 Held;

    public Vector3 Pivot, Tip, LastTip;
    /// <summary>In the world: as animated on parents that swing, and as it swings itself.</summary>
    public Quaternion Animated, Turn;

    public SpringJoint(Transform bone, int parent, int depth)
    {
        (m_bone, Parent, Depth) = (bone, parent, depth);
        (m_written, Local) = (new(0, 0, 0, 0), bone.LocalRotation);
        for (int i = 0; i < bone.Count; i++) Way += bone[i].LocalPosition / bone.Count;
        // The last bone points on as the one above it does.
        if (Way.LengthSquared() < 1e-10f) Way = Vector3.Transform(bone.LocalPosition, Quaternion.Conjugate(bone.LocalRotation));
        if (Way.LengthSquared() < 1e-10f) Way = new(0, 0.1f, 0);
        Length = Way.Length();
    }

    /// <summary>Bones without animation still stand as they were left here: then the pose before that counts.</summary>
    public void TakeAnimation()
    {
        if (m_bone.LocalRotation != m_written) Local = m_bone.LocalRotation;
        Offset = m_bone.LocalPosition;
    }

    public void Write(Quaternion above)
    {
        m_bone.LocalRotation = Quaternion.Normalize(Quaternion.Conjugate(above) * Turn);
        m_written = m_bone.LocalRotation;
    }

    public readonly void Release()
    {
        if (m_bone && m_bone.LocalRotation == m_written) m_bone.LocalRotation = Local;
    }
}
