/// <summary>While it is active, shadows have this distance.</summary>
sealed class CameraManagerShadowOverride : Component
{
    int m_overrideID = -1;

    public float ShadowDistance { get; init; } = 20;
    public int ShadowCascadeCount { get; init; } = 1;

    protected override void OnEnable() => m_overrideID = CameraManager.Instance.AddShadowOverride(ShadowDistance, ShadowCascadeCount);

    protected override void OnDisable()
    {
        if (CameraManager.Exists) CameraManager.Instance.RemoveShadowOverride(m_overrideID);
    }
}
