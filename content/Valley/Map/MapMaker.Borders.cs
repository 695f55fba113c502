namespace Content.Valley;

/// <summary>The borders between regions, which are closed until these are unlocked.</summary>
sealed partial class MapMaker
{
    const float BorderCell = 8, BorderReach = 560;

    BorderWall[] BorderWalls()
    {
        var walls = new List<BorderWall>();
        for (float z = -BorderReach; z < BorderReach; z += BorderCell)
            for (float x = -BorderReach; x < BorderReach; x += BorderCell) Cross(walls, x, z);
        return [.. walls];
    }

    /// <summary>
    /// Connects the points at which the border crosses the sides of a cell. If three regions meet there, the lines meet in the middle.
    /// </summary>
    void Cross(List<BorderWall> walls, float x, float z)
    {
        Vector2[] corners = [new(x, z), new(x + BorderCell, z), new(x + BorderCell, z + BorderCell), new(x, z + BorderCell)];
        uint[] locations = [.. corners.Select(corner => BitAt(corner.X, corner.Y))];
        var crossings = new List<(Vector2 Place, uint Locations)>();
        for (int i = 0; i < corners.Length; i++)
        {
            int next = (i + 1) % corners.Length;
            if (locations[i] == locations[next]) continue;
            float here = Away(corners[i]), there = Away(corners[next]);
            crossings.Add((Vector2.Lerp(corners[i], corners[next], here / (here + there)), locations[i] | locations[next]));
        }
        if (crossings is [var from, var to])
            walls.Add(new(Ground(from.Place), Ground(to.Place), from.Locations, Rope((from.Place + to.Place) / 2)));
        else if (crossings.Count > 0)
        {
            var middle = crossings.Aggregate(Vector2.Zero, static (sum, crossing) => sum + crossing.Place) / crossings.Count;
            walls.AddRange(crossings.Select(crossing => new BorderWall(Ground(crossing.Place), Ground(middle), crossing.Locations)));
        }
    }

    /// <summary>
    /// Returns the height of the rope if there must be one. This is only at fords beside a gate, where horses could otherwise walk around
    /// it through the river.
    /// </summary>
    float? Rope(Vector2 at)
    {
        const float besideGate = 24;
        bool isAtGate = Array.Exists(m_closures, gate => Vector2.Distance(new(gate.Position.X, gate.Position.Z), at) < besideGate);
        // Halfway between the normal water level and that in a dry summer, so that the floats are in the water in both cases.
        return isAtGate && m_land.DepthAt(at.X, at.Y) > 0
            ? (m_land.WaterAt(at.X, at.Y) + Drought.Level(m_land.WaterAt(at.X, at.Y))) / 2 : null;
    }

    static float Away(Vector2 at) => Math.Max(Borders.Current.BorderDistance(at.X, at.Y), 0.01f);
    Vector3 Ground(Vector2 at) => Stand(at.X, at.Y);
}
