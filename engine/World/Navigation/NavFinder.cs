namespace Engine;

/// <summary>A position on a navigation mesh.</summary>
readonly record struct NavPlace(NavData Data, int Polygon, Vector3 Point);

/// <summary>Finds the nearest position on a navigation mesh, searching outwards tile by tile.</summary>
static class NavFinder
{
    /// <summary>
    /// Finds a position closer than distance, which is then set to the distance found. If islands is given, only polygons with the number
    /// island are used.
    /// </summary>
    public static bool Find(NavData data, Vector3 at, uint areas, ref float distance, out NavPlace place,
        int[]? islands = null, int island = 0)
    {
        place = default;
        var grid = data.Grid;
        int depth = data.TileAreas.Length / grid.Width;
        float x = at.X / grid.Size - grid.West, z = at.Z / grid.Size - grid.South;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(z);
        float side = grid.Size * MathF.Min(MathF.Min(x - column, column + 1 - x), MathF.Min(z - row, row + 1 - z));
        int last = Math.Max(Math.Max(column, grid.Width - 1 - column), Math.Max(row, depth - 1 - row));
        for (int ring = 0; ring <= last && (ring == 0 || side + (ring - 1) * grid.Size < distance); ring++)
            for (int north = Math.Max(row - ring, 0); north <= Math.Min(row + ring, depth - 1); north++)
            {
                // In the middle rows only the first and the last tile belong to the ring.
                int stride = Math.Abs(north - row) == ring ? 1 : Math.Max(1, 2 * ring);
                for (int east = column - ring; east <= column + ring; east += stride)
                    if (east >= 0 && east < grid.Width)
                        Compare(data, north * grid.Width + east, at, areas, islands, island, ref distance, ref place);
            }
        return place.Data != null;
    }

    public static Vector3 Nearest(NavData data, int polygon, Vector3 at)
    {
        var corners = data.CornersOf(polygon);
        var middle = data.Polygons[polygon].Middle;
        Vector3 best = middle, before = corners[^1];
        float shortest = float.PositiveInfinity;
        foreach (var corner in corners)
        {
            var point = Closest.OnTriangle(middle, before, corner, at);
            float distance = Vector3.DistanceSquared(point, at);
            if (distance < shortest) (best, shortest) = (point, distance);
            before = corner;
        }
        return best;
    }

    static void Compare(NavData data, int tile, Vector3 at, uint areas, int[]? islands, int island, ref float distance, ref NavPlace place)
    {
        if ((data.TileAreas[tile] & areas) == 0) return;
        for (int i = data.Tiles[tile]; i < data.Tiles[tile + 1]; i++)
        {
            if ((data.Polygons[i].Area & areas) == 0 || islands != null && islands[i] != island) continue;
            var point = Nearest(data, i, at);
            float away = Vector3.Distance(point, at);
            if (away >= distance) continue;
            distance = away;
            place = new(data, i, point);
        }
    }
}
