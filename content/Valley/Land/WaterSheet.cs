namespace Content.Valley;

/// <summary>Builds the surfaces of river and lake. They are slightly larger than the water, as the banks hide their edges.</summary>
static class WaterSheet
{
    const int Cell = 4, Side = (Land.Size - 1) / Cell;

    public static Mesh River(Land land) => Sheet(land, isLake: false);

    /// <summary>The same in a dry summer.</summary>
    public static Mesh LowRiver(Land land)
    {
        var river = River(land);
        foreach (ref var place in river.Positions) place.Y = Drought.Level(place.Y);
        river.FitBounds();
        return river;
    }

    public static Mesh Lake(Land land) => Sheet(land, isLake: true);

    static Mesh Sheet(Land land, bool isLake)
    {
        var numbers = new Dictionary<int, uint>();
        var places = new List<Vector3>();
        var currents = new List<Vector4>();
        var indices = new List<uint>();
        for (int row = 0; row < Side; row++)
            for (int column = 0; column < Side; column++)
            {
                if (!IsWet(land, column, row, isLake)) continue;
                uint a = Point(column, row), b = Point(column, row + 1), c = Point(column + 1, row + 1), d = Point(column + 1, row);
                indices.AddRange([a, b, c, a, c, d]);
            }
        var mesh = new Mesh();
        mesh.Resize(places.Count, indices.Count, VertexParts.Positions | VertexParts.Normals | VertexParts.Uv0 | VertexParts.Indices);
        places.CopyTo(mesh.Positions);
        mesh.Normals.Fill(Vector3.UnitY);
        currents.CopyTo(mesh.Uv(0));
        indices.CopyTo(mesh.Indices);
        mesh.FitBounds();
        return mesh;

        uint Point(int column, int row)
        {
            int key = row * (Side + 1) + column;
            if (numbers.TryGetValue(key, out uint number)) return number;
            float x = column * Cell - Land.Half, z = row * Cell - Land.Half;
            var (height, current) = isLake ? (Plan.LakeLevel, new Vector2(0.08f, 0.05f)) : Stream(x, z);
            places.Add(new(x, height, z));
            currents.Add(new(current, 0, 0));
            return numbers[key] = (uint)places.Count - 1;
        }
    }

    /// <summary>Returns the river's height and current at its nearest point; it is faster where it is narrow.</summary>
    static (float Height, Vector2 Current) Stream(float x, float z)
    {
        var (_, point) = Plan.River.Nearest(new(x, z));
        int at = 0;
        float best = float.MaxValue;
        for (int i = 0; i < Plan.River.Points.Length; i++)
        {
            float away = Vector2.DistanceSquared(Curve.Flat(Plan.River.Points[i]), new(x, z));
            if (away < best) (best, at) = (away, i);
        }
        return (point.Z, Plan.River.Direction(at) * Math.Clamp(4.5f / point.W, 0.25f, 1.3f));
    }

    static bool IsWet(Land land, int column, int row, bool isLake)
    {
        for (int z = 0; z <= Cell; z += 2)
            for (int x = 0; x <= Cell; x += 2)
            {
                float level = land.Water[(row * Cell + z) * Land.Size + column * Cell + x];
                if (level > Land.Dry && level == Plan.LakeLevel == isLake) return true;
            }
        return false;
    }
}
