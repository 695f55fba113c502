/// <summary>Reads the baked cage that gives clothes the shape of a body.</summary>
static class AvatarCage
{
    public static DeformationCageData Read() => new()
    {
        BasePositions = Bundle.Get<Vector3[]>("Rider/Cage/Positions"), BaseNormals = Bundle.Get<Vector3[]>("Rider/Cage/Normals"),
        BaseTriangles = Bundle.Get<ushort[]>("Rider/Cage/Triangles"), BvhNodes = Bundle.Get<BvhMeshLookup.BvhNode[]>("Rider/Cage/Nodes"),
        DeformShapes = [.. BodyBuild.Units.Select(unit => new DeformationCageData.DeformShape(unit.Name,
            Bundle.Get<DeformationCageData.DeformOffset[]>($"Rider/Cage/{unit.Name}")))],
    };
}
