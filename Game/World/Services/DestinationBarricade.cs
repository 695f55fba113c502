/// <summary>While it is there, nobody chooses the ways that it closes.</summary>
sealed class DestinationBarricade : Component
{
    /// <summary>Metres to both sides.</summary>
    const float Width = 5;

    int[]? m_disabledConnections;
    bool m_activated;

    protected override void OnEnable()
    {
        if (!DestinationManager.Exists) return;
        m_disabledConnections ??= DestinationManager.Instance.Graph.Over(Transform.Position, Width);
        DestinationManager.Instance.Close(m_disabledConnections);
        m_activated = true;
    }

    protected override void OnDisable()
    {
        if (m_activated && DestinationManager.Exists) DestinationManager.Instance.Open(m_disabledConnections!);
        m_activated = false;
    }
}
