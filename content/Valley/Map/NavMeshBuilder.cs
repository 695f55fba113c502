namespace Content.Valley;

/// <summary>Builds the navigation mesh of the valley: ground, trails and shallow water of each region, without obstacles.</summary>
static class NavMeshBuilder
{
    const float Cell = 1, Half = 544, DeepestWater = 0.75f;
    const int Side = (int)(Half * 2 / Cell) + 1;

    /// <param name="gates">The gates between regions. They are open in the mesh, as the areas determine who may pass.</param>
    public static NavData Build(PlacedThings crowd, IEnumerable<Closure> gates)
    {
        var source = new NavSource();
        AddGround(crowd.Land, source, AreaAt);
        foreach (var spot in crowd.Spots)
            if (MathF.Max(MathF.Abs(spot.Place.X), MathF.Abs(spot.Place.Z)) < Half) AddThing(source, PlacedThings.ThingAt(spot), spot);
        foreach (var gate in gates.Where(static gate => gate.Location != Barrier.Rockfall).DistinctBy(static gate => gate.Position))
            AddGate(source, gate);
        return source.Build(new(Slope: 42, Cell: 0.5f));
    }

    /// <summary>
    /// Builds the mesh of the places at which a ride can begin. It is separate from the mesh for paths, which would have more polygons with
    /// it.
    /// </summary>
    public static NavData BuildStarts(Land land, OpenGround open)
    {
        var source = new NavSource();
        AddGround(land, source, (_, x, z) => open[x, z] ? ValleyAreas.StartsIn(Places.LocationAt(x, z).Id) : 0);
        return source.Build(new(Slope: 42, Cell: 0.5f));
    }

    static void AddGround(Land land, NavSource source, Func<Land, float, float, uint> areaAt)
    {
        var corners = new Vector3[Side * Side];
        for (int i = 0; i < corners.Length; i++) corners[i] = land.At(i % Side * Cell - Half, i / Side * Cell - Half);
        var areas = new Dictionary<uint, List<uint>>();
        for (int row = 0; row + 1 < Side; row++)
            for (int column = 0; column + 1 < Side; column++)
            {
                uint a = (uint)(row * Side + column), b = a + Side,
                    area = areaAt(land, (column + 0.5f) * Cell - Half, (row + 0.5f) * Cell - Half);
                if (!areas.TryGetValue(area, out var triangles)) areas[area] = triangles = [];
                triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        foreach (var (area, triangles) in areas.OrderBy(pair => pair.Key)) source.Ground(corners, triangles.ToArray(), area);
    }

    static uint AreaAt(Land land, float x, float z)
    {
        float depth = land.DepthAt(x, z);
        if (depth > DeepestWater) return 0;
        var (from, to, radius, _) = Plan.Hollow;
        if (Curve.ToSegment(new(x, z), new(from, 0, 0), new(to, 0, 0)).Distance < radius) return ValleyAreas.Hollow;
        uint kind = depth > 0.05f ? ValleyAreas.Water : land.TrailDistance(x, z) < 2.2f ? ValleyAreas.Trail : ValleyAreas.Ground;
        return kind | ValleyAreas.Of(Places.LocationAt(x, z).Id);
    }

    static void AddGate(NavSource source, Closure gate)
    {
        var hinge = gate.Position + Vector3.Transform(Barrier.Hinge, Angles.Yaw(gate.Heading));
        AddThing(source, Things.GatePosts, new(0, gate.Position, gate.Heading, 1, 0));
        AddThing(source, Things.GateWing, new(0, hinge, gate.Heading + Barrier.OpenAngle, 1, 0));
    }

    static void AddThing(NavSource source, Thing thing, in ThingSpot spot)
    {
        var turn = Matrix4x4.CreateFromQuaternion(Angles.Yaw(spot.Heading));
        foreach (var solid in thing.Solids)
        {
            if (solid.Kind == SolidKind.Hull)
            {
                var hull = thing.Hull!().ToMesh();
                var corners = hull.Positions.ToArray();
                for (int i = 0; i < corners.Length; i++) corners[i] = Vector3.Transform(corners[i], spot.Matrix);
                source.Ground(corners, hull.Indices, ValleyAreas.Trail | ValleyAreas.Of(Places.LocationAt(spot.Place.X, spot.Place.Z).Id));
                continue;
            }
            var size = (solid.Kind == SolidKind.Post ? new Vector3(solid.Size.X * 2, solid.Size.Y, solid.Size.X * 2)
                : solid.Size) * spot.Scale;
            source.Volume(Matrix4x4.CreateScale(size + new Vector3(0.1f, 2,
                0.1f)) * Matrix4x4.CreateTranslation(solid.Centre * spot.Scale) * turn * Matrix4x4.CreateTranslation(spot.Place), 0);
        }
    }
}
