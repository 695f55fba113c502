/// <summary>Closes the connections between destinations that pass through it while it exists.</summary>
sealed class DestinationBarricade : Component
{
    /// <summary>Half the width in metres.</summary>
    const float Width = 5;

    int[]? m_disabledConnections;
    bool m_activated;

    protected override void OnEnable()
    {
        if (!DestinationManager.Exists) return;
        m_disabledConnections ??= DestinationManager.Instance.Graph.ConnectionsThrough(Transform.Position, Width);
        DestinationManager.Instance.Close(m_disabledConnections);
        m_activated = true;
    }

    protected override void OnDisable()
    {
        if (m_activated && DestinationManager.Exists) DestinationManager.Instance.Open(m_disabledConnections!);
        m_activated = false;
    }
}
