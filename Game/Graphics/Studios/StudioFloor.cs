/// <summary>The ground of a studio, on which only shadows show.</summary>
static class StudioFloor
{
    const float Wide = 7;

    public static SceneObject Build(string studio)
    {
        var floor = new SceneObject("Floor", new(0, 0.001f, 0), layer: studio)
        {
            new MeshRenderer { Mesh = StudioMeshes.Floor, Materials = { new("Poster/Floor") }, CastsShadow = false },
        };
        floor.Transform.LocalScale = new(Wide);
        return floor;
    }
}
