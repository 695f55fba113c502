/// <summary>Triangles over the map that tell what lies where; baked, since borders are no straight lines.</summary>
sealed record ZoneMesh(Vector3[] Points, ZoneManager.BakedPointData[] Data, ushort[] Triangles, BvhMeshLookup.BvhNode[] BvhNodes)
{
    /// <summary>On a seam neither triangle has the point quite inside.</summary>
    const float Seam = -1e-4f;

    public static ZoneMesh Load(string name) => new(
        Bundle.Get<Vector3[]>($"{name}/Points"),
        Bundle.Get<ZoneManager.BakedPointData[]>($"{name}/Data"),
        Bundle.Get<ushort[]>($"{name}/Triangles"),
        Bundle.Get<BvhMeshLookup.BvhNode[]>($"{name}/Nodes"));

    public void Save(string name, BundleWriter into)
    {
        into.Add($"{name}/Points", Points);
        into.Add($"{name}/Data", Data);
        into.Add($"{name}/Triangles", Triangles);
        into.Add($"{name}/Nodes", BvhNodes);
    }

    /// <summary>A triangle belongs to the zone of its first corner; its weight runs from corner to corner.</summary>
    public bool TryFindContainingTriangle(Vector3 query, out ZoneManager.BakedPointData data)
    {
        var found = new BvhMeshLookup(BvhNodes, Points, Triangles).FindNearestTriangleXZ(query);
        data = default;
        if (MathF.Min(found.Weight0, MathF.Min(found.Weight1, found.Weight2)) < Seam) return false;
        data = new(Data[found.Vert0].ZoneId, found.Weight0 * Data[found.Vert0].VolumeWeight + found.Weight1 * Data[found.Vert1].VolumeWeight
            + found.Weight2 * Data[found.Vert2].VolumeWeight);
        return true;
    }
}
