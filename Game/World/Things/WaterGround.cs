/// <summary>Builds the water for horses: where they get wet, and where they refuse to go on.</summary>
static class WaterGround
{
    /// <summary>
    /// The size of a block of the barrier around deep water. Its width is the distance between the baked positions, and it is too high to
    /// be stepped on.
    /// </summary>
    static readonly Vector3 s_block = new(4, 5, 4);

    public static IEnumerable<SceneObject> Wet(IEnumerable<WaterBox> waters) => waters.Select(static water =>
        new SceneObject("Water", water.Centre, Angles.Yaw(water.Heading), "Water")
        {
            new BoxCollider { Size = water.Size, IsTrigger = true, Surface = "Water" },
        });

    /// <summary>Builds an invisible barrier around deep water, at which horses stop.</summary>
    public static IEnumerable<SceneObject> Deep(ValleyMap map) => map.DeepRim.Select(static place =>
        new SceneObject("Deep water", place, layer: SolidLayers.Invisible) { new BoxCollider { Size = s_block, Surface = "Water" } });
}
