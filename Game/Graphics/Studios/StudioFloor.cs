/// <summary>The invisible ground of a studio, which only shows shadows.</summary>
static class StudioFloor
{
    const float Wide = 7, WideOutside = 60;

    public static SceneObject Build(string studio) => BuildFloor(studio, new("Poster/Floor"), Wide);

    /// <summary>A visible ground for outdoor scenes; it ends at the painted background.</summary>
    public static SceneObject BuildGround(string studio, Colour colour) =>
        BuildFloor(studio, new("Poster/Ground") { ["_Colour"] = colour }, WideOutside);

    static SceneObject BuildFloor(string studio, Material material, float wide)
    {
        var floor = new SceneObject("Floor", new(0, 0.001f, 0), layer: studio)
        {
            new MeshRenderer { Mesh = StudioMeshes.Floor, Materials = { material }, CastsShadow = false },
        };
        floor.Transform.LocalScale = new(wide);
        return floor;
    }
}
