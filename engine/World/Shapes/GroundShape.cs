/*
 * Presents a grid of heights as triangles, created on demand for the cells near a lane. Fit must
 * run first, since the queries use the corner, cell size and cell count it stores. Show chooses
 * the rows and ShowRow the columns, and each remaining cell passes four triangles to the visitor.
 * Nearest uses the same path with a lane that doesn't move, while Height answers directly whether
 * a point is above the terrain and how high the ground is there.
 */
namespace Engine;

/// <summary>The surface of a terrain; uses the same heights as its picture.</summary>
sealed class GroundShape : TriangleShape
{
    /// <summary>Tolerance for positions near the line between two cells, which rounding may move to the other side.</summary>
    const float Hair = 1e-3f;

    TerrainData? m_data;
    Vector3 m_corner, m_cell;
    int m_cells;

    public void Fit(TerrainData data, Vector3 corner)
    {
        (m_data, m_corner, m_cells) = (data, corner, data.Samples - 1);
        // Cells lie between samples, so there is one less per side. Y holds the full height,
        // because the stored heights are multiplied by it.
        m_cell = new(data.Size.X / m_cells, data.Size.Y, data.Size.Z / m_cells);
        Bounds = new(corner, corner + data.Size);
    }

    /// <summary>The space below the ground is solid as well: a capsule there is lifted to the surface.</summary>
    public override bool Leave(in Capsule capsule, out Vector3 way)
    {
        var middle = (capsule.A + capsule.B) / 2;
        if (!Height(middle, out float height) || height < middle.Y) return base.Leave(capsule, out way);
        // Lifts the lower end to one radius above the ground at the middle. With ground at 10,
        // ends at 8 and 9 and a radius of 0.5, the way is 2.5 and the lower end arrives at 10.5.
        way = new(0, height - MathF.Min(capsule.A.Y, capsule.B.Y) + capsule.Radius, 0);
        return true;
    }

    public override Vector3 Nearest(Vector3 point)
    {
        var start = Vector3.Clamp(point, Bounds.Min, Bounds.Max);
        Height(start, out float height);
        start.Y = height;
        // The ground below or above the clamped point is a first candidate, so the search has an
        // upper bound from the start.
        var visitor = new NearestTriangle(start - point);
        // Searches in growing areas; usually the first one contains the answer.
        for (float reach = 2 * m_cell.X; ; reach *= 2)
        {
            // Nothing farther away than the present candidate can win, so it limits the area as
            // well. The way never gets longer while reach doubles, so the loop ends: with cells of
            // 1 and a way of 5, at the latest when reach is 8.
            float needed = visitor.Way.Length();
            Show(new Lane(Bounds.Around(point, new Vector3(2 * MathF.Min(reach, needed)))), point, ref visitor);
            if (visitor.Way.Length() <= reach) return point + visitor.Way;
        }
    }

    protected override void Show<T>(in Lane lane, Vector3 origin, ref T visitor)
    {
        ReadOnlySpan<float> heights = m_data!.Heights;
        var corner = m_corner - origin;
        var (south, north) = lane.Along(visitor.Limit);
        int first = Cell(south - m_corner.Z - Hair, m_cell.Z), last = Cell(north - m_corner.Z + Hair, m_cell.Z);
        // Cell clamps to the grid, so without this test a lane beside the terrain would be given
        // the border row.
        if (north < m_corner.Z || south > m_corner.Z + m_cells * m_cell.Z) return;
        bool northwards = lane.Direction.Z >= 0;
        // Rows are visited in the direction of the lane, so that early hits lower the limit for
        // the later ones.
        for (int row = northwards ? first : last; row >= first && row <= last; row += northwards ? 1 : -1)
            ShowRow(lane, heights, corner, row, ref visitor);
    }

    void ShowRow<T>(in Lane lane, ReadOnlySpan<float> heights, Vector3 corner, int row, ref T visitor) where T : struct, ITriangleVisitor
    {
        float z = m_corner.Z + row * m_cell.Z;
        var (west, east, lowest) = lane.Across(z, z + m_cell.Z, visitor.Limit);
        if (west > east || east < m_corner.X || west > m_corner.X + m_cells * m_cell.X) return;
        int first = Cell(west - m_corner.X - Hair, m_cell.X), last = Cell(east - m_corner.X + Hair, m_cell.X), width = m_cells + 1;
        for (int column = first; column <= last; column++)
        {
            int at = row * width + column;
            float a = heights[at], b = heights[at + 1], c = heights[at + width], d = heights[at + width + 1];
            // Most lanes pass above most cells.
            float top = m_corner.Y + MathF.Max(MathF.Max(a, b), MathF.Max(c, d)) * m_cell.Y;
            if (top < lowest - Hair) continue;
            // The box is in world space like the lane, while the triangles below are relative to
            // origin.
            var low = new Vector3(m_corner.X + column * m_cell.X, m_corner.Y + MathF.Min(MathF.Min(a, b), MathF.Min(c, d)) * m_cell.Y, z);
            var high = new Vector3(low.X + m_cell.X, top, z + m_cell.Z);
            if (!lane.Meets(low, high, visitor.Limit)) continue;
            var southWest = corner + new Vector3(column, a, row) * m_cell;
            var southEast = corner + new Vector3(column + 1, b, row) * m_cell;
            var northWest = corner + new Vector3(column, c, row + 1) * m_cell;
            var northEast = corner + new Vector3(column + 1, d, row + 1) * m_cell;
            // Each cell has four triangles, because that matches the drawn ground better than two.
            var middle = (southWest + northEast + southEast + northWest) / 4;
            // In each of the four triangles the corners are ordered so that the cross product of
            // the edges points up.
            visitor.See(southWest, northWest, middle);
            visitor.See(northWest, northEast, middle);
            visitor.See(northEast, southEast, middle);
            visitor.See(southEast, southWest, middle);
        }
    }

    bool Height(Vector3 at, out float height)
    {
        float x = at.X - m_corner.X, z = at.Z - m_corner.Z;
        bool isAbove = x >= 0 && z >= 0 && x <= m_data!.Size.X && z <= m_data.Size.Z;
        // Beside the terrain the height is that of its corner, and the result is false.
        height = m_corner.Y + (isAbove ? m_data!.HeightAt(x, z) : 0);
        return isAbove;
    }

    /// <summary>
    /// Positions outside the grid give the nearest border cell; with a size of 2, 5.2 gives cell 2
    /// and -1 gives cell 0.
    /// </summary>
    int Cell(float way, float size) => Math.Clamp((int)MathF.Floor(way / size), 0, m_cells - 1);

    struct NearestTriangle(Vector3 way) : ITriangleVisitor
    {
        public Vector3 Way = way;
        public readonly float Limit => 0;

        public void See(Vector3 a, Vector3 b, Vector3 c)
        {
            // Triangles arrive relative to the searched point, so the nearest point to zero is
            // already the way.
            var way = Closest.OnTriangle(a, b, c, Vector3.Zero);
            if (way.LengthSquared() < Way.LengthSquared()) Way = way;
        }
    }
}
