namespace Engine;

/// <summary>A swinging bone. Positions are in world directions, relative to the root of the chain.</summary>
struct SpringJoint
{
    readonly Transform m_bone;
    Quaternion m_written;

    public readonly int Parent, Depth;
    /// <summary>From the bone to its tip, in the bone's own space.</summary>
    public readonly Vector3 Way;
    public readonly float Length;
    public float Stiffness;

    /// <summary>The animated pose, relative to the parent.</summary>
    public Vector3 Offset;
    public Quaternion Local;

    /// <summary>
    /// The modelled pose already contains the effect of gravity. This is the part of gravity that would turn the bone there, in the bone's
    /// own space; it is always compensated. It doesn't depend on the current pose, because chains can begin in the middle of a movement.
    /// </summary>
    public readonly Vector3 Held;

    public Vector3 Pivot, Tip, LastTip;
    /// <summary>The animated rotation in the world if nothing swings.</summary>
    public Quaternion Still;
    /// <summary>The animated rotation in the world below swinging parents.</summary>
    public Quaternion Animated;
    /// <summary>The simulated rotation in the world.</summary>
    public Quaternion Turn;

    public SpringJoint(Transform bone, int parent, int depth)
    {
        (m_bone, Parent, Depth) = (bone, parent, depth);
        (m_written, Local) = (new(0, 0, 0, 0), bone.LocalRotation);
        for (int i = 0; i < bone.Count; i++) Way += bone[i].LocalPosition / bone.Count;
        // The last bone has no child, so it gets the direction of the bone above it.
        if (Way.LengthSquared() < 1e-10f) Way = bone.LocalPosition;
        if (Way.LengthSquared() < 1e-10f) Way = new(0, 0.1f, 0);
        Length = Way.Length();
        Held = -Vector3.UnitY + Way * (Way.Y / Way.LengthSquared());
    }

    /// <summary>If the rotation is still the one written here, the bone is not animated, and the previous pose remains valid.</summary>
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
