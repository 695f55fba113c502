using Quorvik.QualitySettings;

/// <summary>What the driver can tell about how the valley is shown.</summary>
static class PagingCommands
{
    public static void Add()
    {
        Driver.Tell("paging", static () =>
        {
            if (!EnvironmentPagingManager.Exists) return null;
            var paging = EnvironmentPagingManager.Instance;
            var (active, pooled) = paging.CountStatics();
            return new { loading = paging.IsLoading, objects = active, waiting = pooled, kinds = paging.CountKinds(), solidNear = SolidNear() };
        });
        Driver.Tell("quality", static () => new
        {
            level = Quality.Current, name = Quality.Levels[Quality.Current].Name, rate = Display.TargetRate,
            measured = Prefs.Get(QualitySettingsManager.BENCHMARK_QUALITY_SETTING, -1),
            terrainLimit = Terrain.All.Count > 0 ? Terrain.All[0].DetailLimit : 0,
        });
        Driver.Tell("sky", static () =>
        {
            if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } eye) return null;
            var palette = Volume.At<SkyPaletteVolume>(eye).PaletteIndex ?? default;
            return new { palette = ZoneLooks.NameOf(palette.Blend > 0.5f ? palette.IndexB : palette.IndexA), blend = palette.Blend };
        });
    }

    /// <summary>Metres from the eye to the nearest trunk or post that a horse would meet.</summary>
    static float? SolidNear()
    {
        if (EnvironmentPagingManager.Instance.GetCameraTransform() is not { } eye) return null;
        const float Reach = 40;
        var found = new Collider[64];
        int count = Physics.Touching(eye.Position, eye.Position - Vector3.UnitY, Reach, Layers.Mask(SolidLayers.Slim), found);
        return count == 0 ? null : found[..count].Min(one => Vector3.Distance(one.Nearest(eye.Position), eye.Position));
    }
}
