/// <summary>A fence that can be jumped. While the player is near, it can show a marker.</summary>
sealed class JumpingObstacle : ProximityToggleableBase
{
    JumpingObstacleVisual? m_visualInstance;

    public required BoxCollider Collider { get; init; }
    /// <summary>Creates the marker; null for a fence without one.</summary>
    public Func<JumpingObstacleVisual>? VisualTemplate { get; init; }
    /// <summary>Rotation around the bar in degrees.</summary>
    public float RotateVisualAngle { get; init; }
    public Vector3 WorldPosition => Transform.Position;
    public override float Radius => 150;

    public void ShowVisual()
    {
        if (VisualTemplate == null || m_visualInstance) return;
        m_visualInstance = VisualTemplate();
        Owner.Add(m_visualInstance.Owner);
        UpdateVisualRotation(m_visualInstance);
    }

    public void HideVisual()
    {
        if (m_visualInstance) m_visualInstance.Owner.Destroy();
        m_visualInstance = null;
    }

    /// <summary>Rotates the marker around the centre of the collider.</summary>
    public void UpdateVisualRotation(JumpingObstacleVisual visual)
    {
        var turn = Angles.FromEuler(new(RotateVisualAngle, 0, 0));
        visual.Transform.LocalRotation = turn;
        visual.Transform.LocalPosition = Vector3.Transform(-visual.ColliderCenter, turn) + visual.ColliderCenter;
    }

    protected override void Init() { }
    protected override void Pause() => HideVisual();
    protected override void Resume() => ShowVisual();
}
