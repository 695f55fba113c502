using Hx.EnvironmentPaging;
using Quorvik.UI;

/// <summary>Builds the valley: ground, water, light and all objects.</summary>
static class Valley
{
    /// <summary>Half the side length of the terrain in metres. The origin is in its centre; X points east and Z north.</summary>
    public const float Half = 1024;

    static Bundle? s_bundle;

    [Scene("Valley")]
    static async Task Build(Scene scene)
    {
        s_bundle ??= await Bundle.Open(Path.Combine(App.ContentFolder, "valley.bundle"), scene.UnloadToken);
        if (s_bundle == null) throw new InvalidOperationException("The valley's bundle isn't loaded.");
        var land = s_bundle.LoadAsync<TerrainData>("Valley/Ground");
        var (ways, starts) = (s_bundle.LoadAsync<NavData>("Valley/Walkways"), s_bundle.LoadAsync<NavData>("Valley/Starts"));
        await Task.WhenAll(land, ways, starts, ValleyMap.Load(), Props.Load(), Bundle.Prepare<Texture>(Props.LeafPicture),
            PaintedMap.Load());
        var ground = await land ?? throw new InvalidOperationException("The valley has no terrain.");
        scene.Progress = 0.5f;
        scene.Add(new("Ground", new(-Half, 0, -Half))
        {
            new Terrain { Data = ground }.As(out var terrain),
            new TerrainCollider { Terrain = terrain },
        });
        scene.Add(new("Destinations") { new DestinationManager(DestinationGraph.Load()) });
        scene.Add(new("Waters") { DaleWater.Build(ValleyMap.Current), WaterGround.Deep(ValleyMap.Current) });
        scene.Add(new("Trees") { ValleyTrees.Build(), new TerrainLODLimitHandler { Terrains = [terrain] } });
        scene.Add(new("Things")
        {
            new EnvironmentPagingManager
            {
                GridConfig = ValleyGrid.Config, SmallRadius = ValleyGrid.Small, MediumRadius = ValleyGrid.Medium,
                LargeRadius = ValleyGrid.Large, BakedData = EnvironmentPagingBakedData.Load(),
            },
        });
        scene.Add(new("Barriers") { Barrier.All(ValleyMap.Current), ClosedBorders.Build(ValleyMap.Current) });
        scene.Add(new("What the story leaves") { DaleChanges.Build() });
        scene.Add(StableDoors.Build());
        if (Driver.IsOn)
        {
            ValleyCommands.Add();
            PagingCommands.Add();
        }
        var start = ValleyMap.Current.Start;
        scene.Add(new("Eye", start.Position)
        {
            new Camera { OnScreen = true, Far = 3000, Layers = ~(Studio.AllLayers | PaintedMap.Layer) }.As(out var eye),
            new CameraDriver(), new CameraTag(),
            new CameraAspectRatioLimiter(),
        });
        scene.Add(new("View from the yard", start.Position + new Vector3(0, 2.4f, 0),
            Angles.Yaw(start.Heading)) { new VirtualCamera { Priority = -100 } });
        scene.Add(new("Sun") { new Light { Kind = LightKind.Sun, Shadows = true, Layers = ~Studio.AllLayers }.As(out var sun) });
        scene.Add(new("Daylight") { new Daylight { Sun = sun, Eye = eye } });
        scene.Add(ValleyProps.Build(eye));
        scene.Add(new("Motes") { new Motes { Eye = eye } });
        scene.Add(SunBeams.Build());
        scene.Add(DarkPlaceVolumes.Build());
        // Twice as many at the highest graphics quality.
        scene.Add(new("More motes")
        {
            new Motes { Eye = eye }, new GraphicsQualityObjectToggle { QualitySetting = Quality.Levels.Count - 2 },
        });
        scene.Add(new("Walkways")
        {
            new Walkways(await ways ?? throw new InvalidOperationException("The valley has no paths.")),
            new Walkways(await starts ?? throw new InvalidOperationException("No ride can begin in the valley.")),
        });
    }

    [AtStart]
    static void Reset() => s_bundle = null;
}
