/// <summary>Switches its object off when it has been there for so many seconds of game time.</summary>
sealed class DisableAfterDuration(float duration = 1) : Component
{
    float m_left;

    // Counted anew at each showing: an earlier one must not end this one.
    protected override void OnEnable() => m_left = duration;

    protected override void OnUpdate()
    {
        m_left -= Clock.Delta;
        if (m_left <= 0) Owner.Active = false;
    }
}
