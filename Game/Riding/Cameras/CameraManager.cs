using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Finds cameras by their tags, and manages overrides of what they render.</summary>
sealed partial class CameraManager : SceneSingleton<CameraManager>, ISingletonInitialiser
{
    public enum CameraTagTypes { None, WorldCamera }

    readonly Dictionary<CameraTagTypes, Camera> m_cameras = [];
    readonly Dictionary<CameraTagTypes, List<LayerMaskOverride>> m_layerMaskOverrides = [];
    int m_nextOverrideID;

    public Task<bool> Initialise()
    {
        Quality.Changed -= OnQualityChanged;
        Quality.Changed += OnQualityChanged;
        Log.Info(LogID.BOOT, "Initialise CameraManager finished");
        return Task.FromResult(true);
    }

    /// <summary>Called when a camera is created. Its current settings are restored when all overrides are removed.</summary>
    public void Register(CameraTagTypes type, Camera camera)
    {
        m_cameras[type] = camera;
        m_layerMaskOverrides[type] = [new(m_nextOverrideID++, camera.Layers, camera.VolumeLayers, camera.Effects)];
    }

    public void Unregister(CameraTagTypes type, Camera camera)
    {
        if (m_cameras.GetValueOrDefault(type) != camera) return;
        m_cameras.Remove(type);
        m_layerMaskOverrides.Remove(type);
    }

    public Camera? GetCamera(CameraTagTypes type)
    {
        if (m_cameras.TryGetValue(type, out var camera)) return camera;
        Log.Info(LogID.HX_CORE, "Missing camera of type: {0}", type);
        return null;
    }

    /// <summary>The newest override applies. The returned ID removes it.</summary>
    public int AddLayerMaskOverride(CameraTagTypes cameraType, uint cullingMask, uint volumeMask, bool postProcessing)
    {
        int id = m_nextOverrideID++;
        if (m_layerMaskOverrides.TryGetValue(cameraType, out var overrides))
        {
            overrides.Add(new(id, cullingMask, volumeMask, postProcessing));
            ApplyTop(cameraType, overrides);
        }
        return id;
    }

    public void RemoveLayerMaskOverride(CameraTagTypes cameraType, int overrideID)
    {
        // The first entry contains the camera's own settings and can't be removed.
        int at = m_layerMaskOverrides.TryGetValue(cameraType, out var overrides)
            ? overrides.FindIndex(1, one => one.OverrideID == overrideID) : -1;
        if (at < 0)
        {
            Log.Error(LogID.HX_CORE, "Attempted to remove layer mask override with invalid ID. Perhaps removed before it was "
                + "added or double removed? CameraType: {0} OverrideID: {1}", cameraType, overrideID);
            return;
        }
        overrides!.RemoveAt(at);
        ApplyTop(cameraType, overrides);
    }

    protected override void OnDestroy()
    {
        RestoreAllShadows();
        base.OnDestroy();
    }

    void ApplyTop(CameraTagTypes type, List<LayerMaskOverride> overrides)
    {
        var (top, camera) = (overrides[^1], m_cameras[type]);
        (camera.Layers, camera.VolumeLayers, camera.Effects) = (top.Mask, top.VolumeMask, top.PostProcessing);
    }

    readonly record struct LayerMaskOverride(int OverrideID, uint Mask, uint VolumeMask, bool PostProcessing);
}
