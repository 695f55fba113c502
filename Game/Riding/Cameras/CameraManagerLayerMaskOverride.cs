/// <summary>While it is active, a camera renders other layers.</summary>
sealed class CameraManagerLayerMaskOverride : Component
{
    int m_overrideID = -1;

    public CameraManager.CameraTagTypes CameraType { get; init; } = CameraManager.CameraTagTypes.WorldCamera;
    public uint CullingMask { get; init; }
    public uint VolumeMask { get; init; } = 1;
    public bool PostProcessing { get; init; } = true;

    protected override void OnEnable() =>
        m_overrideID = CameraManager.Instance.AddLayerMaskOverride(CameraType, CullingMask, VolumeMask, PostProcessing);

    protected override void OnDisable()
    {
        if (CameraManager.Exists) CameraManager.Instance.RemoveLayerMaskOverride(CameraType, m_overrideID);
    }
}
