/// <summary>Stores the position and rotation of an object, to restore them later.</summary>
sealed class PoseSnapshot(Transform target)
{
    readonly Vector3 m_position = target.Position;
    readonly Quaternion m_rotation = target.Rotation;

    public void Revert()
    {
        if (target) target.Place(m_position, m_rotation);
    }
}
