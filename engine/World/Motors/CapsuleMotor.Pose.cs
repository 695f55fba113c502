namespace Engine;

// The position in the physics steps, and the interpolated one that is drawn.
public sealed partial class CapsuleMotor : IEvenMotion
{
    /// <summary>The time in seconds in which the drawn position makes up about two thirds of a step in height.</summary>
    const float LagTime = 0.08f;

    Vector3 m_lastPosition;
    Quaternion m_lastRotation = Quaternion.Identity;
    /// <summary>The difference between drawn and real height, which softens kerbs and holes.</summary>
    float m_lag, m_lastLag;

    void IEvenMotion.BeginStep()
    {
        if (!this) return;
        TakeOver();
        (m_lastPosition, m_lastRotation, m_lastLag) = (m_position, m_rotation, m_lag);
        m_lag = MathF.Abs(m_lag) < 1e-4f ? 0 : m_lag * MathF.Exp(-Clock.Step / LagTime);
        Show(m_position, m_rotation);
    }

    void IEvenMotion.Draw(float share)
    {
        if (!this) return;
        TakeOver();
        var place = Vector3.Lerp(m_lastPosition, m_position, share);
        place.Y += float.Lerp(m_lastLag, m_lag, share);
        Show(place, Quaternion.Slerp(m_lastRotation, m_rotation, share));
    }

    /// <summary>If other code has moved the object, that pose is used at once.</summary>
    void TakeOver()
    {
        if (Transform.Version == m_version) return;
        (m_position, m_rotation) = (Transform.Position, Transform.Rotation);
        m_lastRotation = m_rotation;
        m_version = Transform.Version;
        ResetGround();
    }

    void Arrive()
    {
        ResetGround();
        Show(m_position, m_rotation);
    }

    void ResetGround()
    {
        m_lastPosition = m_position;
        m_lag = m_lastLag = 0;
        m_ground = default;
        m_isPlaced = true;
        Outdate();
    }

    void Show(Vector3 position, Quaternion rotation)
    {
        Transform.Place(position, rotation);
        m_version = Transform.Version;
    }
}
