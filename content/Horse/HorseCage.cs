namespace Content;

/// <summary>
/// A simplified copy of the horse with its hair and tack, which stores how points move for other builds. Everything that a horse wears is
/// deformed like the nearest point of this copy.
/// </summary>
static class HorseCage
{
    public static void Add(BundleWriter into, IEnumerable<Shape> parts)
    {
        var hull = Shape.Together([.. parts.Select(part => part with { Looks = [], Colours = [], Uvs = [], Uvs1 = [], Weights = [] })]);
        ushort[] triangles = [.. hull.Triangles.Select(corner => checked((ushort)corner))];
        into.Add("Horse/Cage/Positions", hull.Points);
        into.Add("Horse/Cage/Normals", hull.Normals);
        into.Add("Horse/Cage/Triangles", triangles);
        into.Add("Horse/Cage/Nodes", BvhBuilder.Build(hull.Points, triangles, BvhBuilder.Strategy.SAH));
        foreach (var (name, build) in HorseBuild.All)
            if (build != HorseBuild.Riding) into.Add($"Horse/Cage/{name}", Offsets(hull, build));
    }

    static DeformationCageData.DeformOffset[] Offsets(Shape hull, HorseBuild build)
    {
        var bent = build.Bend(hull);
        var offsets = new DeformationCageData.DeformOffset[hull.Points.Length];
        for (int i = 0; i < offsets.Length; i++)
            offsets[i] = new(bent.Points[i] - hull.Points[i], bent.Normals[i] - hull.Normals[i], default);
        return offsets;
    }
}
