namespace Engine;

/// <summary>The pose of one bone before it is written to its scene object.</summary>
struct Bone(Transform transform, int number)
{
    public readonly Transform Transform = transform;
    public readonly int Number = number;
    readonly Vector3 m_restPosition = transform.LocalPosition, m_restScale = transform.LocalScale;
    readonly Quaternion m_restRotation = transform.LocalRotation;
    Vector3 m_position, m_scale;
    Quaternion m_rotation;
    /// <summary>
    /// Whether rotation, position and scale were ever animated. If not, other code controls them and they are never written.
    /// </summary>
    bool m_turns, m_moves, m_stretches;

    public void Rest() => (m_position, m_rotation, m_scale) = (m_restPosition, m_restRotation, m_restScale);

    public void Cover(in BoneSum sum, float weight)
    {
        if (sum.Turned > 0)
        {
            m_rotation = Quaternion.Lerp(m_rotation, Quaternion.Normalize(sum.Rotation), MathF.Min(sum.Turned, 1) * weight);
            m_turns = true;
        }
        if (sum.Moved > 0)
        {
            m_position = Vector3.Lerp(m_position, sum.Position / sum.Moved, MathF.Min(sum.Moved, 1) * weight);
            m_moves = true;
        }
        if (sum.Stretched > 0)
        {
            m_scale = Vector3.Lerp(m_scale, sum.Scale / sum.Stretched, MathF.Min(sum.Stretched, 1) * weight);
            m_stretches = true;
        }
    }

    public void Add(in BoneSum sum, float weight)
    {
        if (sum.Turned > 0)
        {
            m_rotation *= Quaternion.Lerp(Quaternion.Identity, Quaternion.Normalize(sum.Rotation), MathF.Min(sum.Turned, 1) * weight);
            m_turns = true;
        }
        if (sum.Moved > 0)
        {
            m_position += sum.Position * weight;
            m_moves = true;
        }
        if (sum.Stretched > 0)
        {
            m_scale *= Vector3.Lerp(Vector3.One, sum.Scale / sum.Stretched, MathF.Min(sum.Stretched, 1) * weight);
            m_stretches = true;
        }
    }

    public readonly void Show()
    {
        if (m_turns) Transform.LocalRotation = m_rotation;
        if (m_moves) Transform.LocalPosition = m_position;
        if (m_stretches) Transform.LocalScale = m_scale;
    }
}
