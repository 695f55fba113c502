/// <summary>The ground of a studio, on which only shadows show.</summary>
static class StudioFloor
{
    const float Wide = 7, WideOutside = 60;

    public static SceneObject Build(string studio) => Lay(studio, new("Poster/Floor"), Wide);

    /// <summary>Ground to stand on outside, which ends in what is painted behind it.</summary>
    public static SceneObject BuildGround(string studio, Colour colour) =>
        Lay(studio, new("Poster/Ground") { ["_Colour"] = colour }, WideOutside);

    static SceneObject Lay(string studio, Material material, float wide)
    {
        var floor = new SceneObject("Floor", new(0, 0.001f, 0), layer: studio)
        {
            new MeshRenderer { Mesh = StudioMeshes.Floor, Materials = { material }, CastsShadow = false },
        };
        floor.Transform.LocalScale = new(wide);
        return floor;
    }
}
