/// <summary>A triangle mesh over the map that stores the zone of each position. It is baked, as the borders are irregular.</summary>
sealed record ZoneMesh(Vector3[] Points, ZoneManager.BakedPointData[] Data, ushort[] Triangles, BvhMeshLookup.BvhNode[] BvhNodes)
{
    /// <summary>Tolerance for positions exactly between two triangles, which would otherwise be in neither.</summary>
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

    /// <summary>Finds the triangle at a position. The zone is that of its first vertex; the weight is interpolated.</summary>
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
