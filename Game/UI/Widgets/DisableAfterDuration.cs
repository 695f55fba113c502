/// <summary>Deactivates its object after some seconds of game time. This game doesn't use it.</summary>
sealed class DisableAfterDuration(float duration = 1) : Component
{
    float m_left;

    // Starts again each time the object is activated.
    protected override void OnEnable() => m_left = duration;

    protected override void OnUpdate()
    {
        m_left -= Clock.Delta;
        if (m_left <= 0) Owner.Active = false;
    }
}
