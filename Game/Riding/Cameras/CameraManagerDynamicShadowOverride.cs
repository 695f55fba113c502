/// <summary>While it is active, shadows only reach slightly behind a target, so that they are sharper. This game doesn't use it.</summary>
sealed class CameraManagerDynamicShadowOverride : Component
{
    Camera? m_camera;
    int m_overrideID = -1;

    /// <summary>When null, its own object.</summary>
    public Transform? Target { get; init; }
    public float TargetRadius { get; init; } = 2;
    public float DistanceMargin { get; init; } = 0.5f;
    public float MinDistance { get; init; } = 1;
    public int ShadowCascadeCount { get; init; } = 1;

    float Distance
    {
        get
        {
            if (!m_camera) return MinDistance;
            float depth = Vector3.Dot((Target ?? Transform).Position - m_camera.Transform.Position, m_camera.Transform.Forward);
            return MathF.Max(MinDistance, depth + TargetRadius + DistanceMargin);
        }
    }

    protected override void OnEnable()
    {
        m_camera = CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera);
        m_overrideID = CameraManager.Instance.AddShadowOverride(Distance, ShadowCascadeCount);
    }

    protected override void OnLateUpdate()
    {
        if (m_camera) CameraManager.Instance.UpdateShadowOverride(m_overrideID, Distance, ShadowCascadeCount);
    }

    protected override void OnDisable()
    {
        if (m_overrideID >= 0 && CameraManager.Exists) CameraManager.Instance.RemoveShadowOverride(m_overrideID);
        m_overrideID = -1;
    }
}
