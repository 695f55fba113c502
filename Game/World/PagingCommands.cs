/// <summary>Driver commands for the streaming of the valley.</summary>
using Hx.EnvironmentPaging;

static class PagingCommands
{
    public static void Add()
    {
        Driver.AddState("paging", static () =>
        {
            if (!EnvironmentPagingManager.Exists) return null;
            var paging = EnvironmentPagingManager.Instance;
            var (active, pooled) = paging.CountStatics();
            return new
            {
                loading = paging.IsLoading, objects = active, waiting = pooled, kinds = paging.CountKinds(), near = Near(),
                solidNear = SolidNear(), memoryMb = GC.GetTotalMemory(forceFullCollection: true) >> 20,
            };
        });
        Driver.AddState("quality", static () => new
        {
            level = Quality.Current, name = Quality.Levels[Quality.Current].Name, rate = Display.TargetRate,
            benchmarks = HxAutoQualityPicker.Runs,
            terrainLimit = Terrain.All.Count > 0 ? Terrain.All[0].DetailLimit : 0,
        });
        Driver.AddState("sky", static () =>
        {
            if (CameraManager.Instance.GetCamera(CameraManager.CameraTagTypes.WorldCamera) is not { } eye) return null;
            var palette = Volume.At<SkyPaletteVolume>(eye).PaletteIndex ?? default;
            return new { palette = ZoneLooks.NameOf(palette.Blend > 0.5f ? palette.IndexB : palette.IndexA), blend = palette.Blend };
        });
    }

    /// <summary>Returns the separately drawn objects near the camera.</summary>
    static string[] Near()
    {
        const float Reach = 60;
        if (EnvironmentPagingManager.Instance.GetCameraTransform() is not { } eye) return [];
        var all = new List<DetailLevels>();
        Scenes.FindAll(all);
        return [.. all.Where(thing => Vector3.Distance(thing.Transform.Position, eye.Position) < Reach)
            .Select(thing => thing.Owner.Name).Distinct().Order()];
    }

    /// <summary>Returns the distance in metres from the camera to the nearest trunk or post that blocks horses.</summary>
    static float? SolidNear()
    {
        if (EnvironmentPagingManager.Instance.GetCameraTransform() is not { } eye) return null;
        const float Reach = 40;
        var found = new Collider[64];
        int count = Physics.Touching(eye.Position, eye.Position - Vector3.UnitY, Reach, Layers.Mask(SolidLayers.Slim), found);
        return count == 0 ? null : found[..count].Min(one => Vector3.Distance(one.Nearest(eye.Position), eye.Position));
    }
}
