namespace Content;

using RiderMotion;

/// <summary>A coarse hull around the average figure, which stores how it moves for each property of a build.</summary>
static class BodyCage
{
    const int Triangles = 3200;
    const float Away = 0.012f;

    static readonly Space s_space = new(new(0, -0.05f, -0.36f), new(0.66f, 1.50f, 0.46f), 0.011f);

    public static void Add(BundleWriter into, RiderHead head)
    {
        var middle = new RiderBody(default, head);
        float Hull(Vector3 p) => middle.All(p) - Away;
        var shape = Reduce.To(Nets.Half(Hull, s_space), Triangles / 2).Mirrored();
        if (shape.TriangleCount == 0) throw new InvalidDataException("The cage of the body has no triangles.");
        shape.FindNormals(Hull, 0.006f);
        ushort[] triangles = [.. shape.Triangles.Select(corner => checked((ushort)corner))];
        into.Add("Rider/Cage/Positions", shape.Points);
        into.Add("Rider/Cage/Normals", shape.Normals);
        into.Add("Rider/Cage/Triangles", triangles);
        into.Add("Rider/Cage/Nodes", BvhBuilder.Build(shape.Points, triangles, BvhBuilder.Strategy.SAH));
        foreach (var (name, build) in BodyBuild.Units) into.Add($"Rider/Cage/{name}", Offsets(shape, Hull, new(build, head)));
    }

    /// <summary>
    /// Returns how far each vertex must move so that its distance from the changed body is the same as from the average one.
    /// </summary>
    static DeformationCageData.DeformOffset[] Offsets(Shape shape, Func<Vector3, float> hull, RiderBody changed)
    {
        float Changed(Vector3 p) => changed.All(p) - Away;
        var offsets = new DeformationCageData.DeformOffset[shape.Points.Length];
        Parallel.For(0, offsets.Length, i =>
        {
            var start = shape.Points[i];
            bool left = start.X < 0;
            if (left) start = Skeleton.Flip(start);
            if (MathF.Abs(Changed(start) - hull(start)) < 0.0001f) return;
            var p = start;
            for (int round = 0; round < 4; round++) p = Field.Onto(Changed, p, 0.01f);
            var (move, turn) = (p - start, Field.Normal(Changed, p, 0.006f) - Field.Normal(hull, start, 0.006f));
            if (start.X == 0) (move.X, turn.X) = (0, 0);
            offsets[i] = left ? new(Skeleton.Flip(move), Skeleton.Flip(turn), default) : new(move, turn, default);
        });
        return offsets;
    }
}
