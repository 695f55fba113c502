/// <summary>What horses feel of river and lake: where they get wet, and where they refuse to go on.</summary>
static class WaterGround
{
    /// <summary>As wide as the baked rim has its blocks apart, and too high to step on.</summary>
    static readonly Vector3 s_block = new(4, 5, 4);

    public static IEnumerable<SceneObject> Wet(IEnumerable<WaterBox> waters) => waters.Select(static water =>
        new SceneObject("Water", water.Centre, Angles.Yaw(water.Heading), "Water")
        {
            new BoxCollider { Size = water.Size, IsTrigger = true, Surface = "Water" },
        });

    /// <summary>Horses know better than to go on.</summary>
    public static IEnumerable<SceneObject> Deep(ValleyMap map) => map.DeepRim.Select(static place =>
        new SceneObject("Deep water", place, layer: SolidLayers.Slim) { new BoxCollider { Size = s_block, Surface = "Water" } });
}
