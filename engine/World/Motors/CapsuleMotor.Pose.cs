namespace Engine;

/// Where the motor is in the steps, and where it is drawn between them.
public sealed partial class CapsuleMotor : IEvenMotion
{
    /// <summary>Seconds in which the drawn motor gets over about two thirds of a kerb.</summary>
    const float LagTime = 0.08f;

    Vector3 m_lastPosition;
    Quaternion m_lastRotation = Quaternion.Identity;
    /// <summary>How much higher it is drawn, so that kerbs and holes are taken softly.</summary>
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

    /// <summary>A pose that somebody else gave the object counts at once.</summary>
    void TakeOver()
    {
        if (Transform.Version == m_version) return;
        (m_position, m_rotation) = (Transform.Position, Transform.Rotation);
        m_lastRotation = m_rotation;
        m_version = Transform.Version;
        StandAnew();
    }

    void Arrive()
    {
        StandAnew();
        Show(m_position, m_rotation);
    }

    void StandAnew()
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
