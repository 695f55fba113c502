/// <summary>A fence of a course; while the player is near, a marker shows that it can be jumped.</summary>
sealed class JumpingObstacle : ProximityToggleableBase
{
    JumpingObstacleVisual? m_visualInstance;

    public required BoxCollider Collider { get; init; }
    /// <summary>Makes one marker; none for a fence that speaks for itself.</summary>
    public Func<JumpingObstacleVisual>? VisualTemplate { get; init; }
    /// <summary>Degrees about the bar.</summary>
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

    /// <summary>Turns it about the middle of what is solid.</summary>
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
