namespace Content;

/// <summary>
/// Converts distance fields to surfaces: creates a point in each cell that the surface crosses, and a quad for each grid edge that it
/// crosses.
/// </summary>
sealed class Nets
{
    const int Block = 8;

    readonly Func<Vector3, float> m_field;
    readonly float[] m_xs, m_ys, m_zs, m_values;
    /// <summary>The index of the cell's point within its layer; -1 if there is none.</summary>
    readonly int[] m_points;
    readonly List<Vector3>[] m_layers;
    readonly int[] m_firsts;

    public static Shape Whole(Func<Vector3, float> field, Space space) => new Nets(field, space, space.Low.X).Build(middle: false);

    /// <summary>
    /// Builds only the half with positive X. Its border lies exactly in the middle plane, as <see cref="Shape.Mirrored"/> requires.
    /// </summary>
    public static Shape Half(Func<Vector3, float> field, Space space) => new Nets(field, space, -space.Cell / 2).Build(middle: true);

    Nets(Func<Vector3, float> field, Space space, float left)
    {
        m_field = field;
        m_xs = Axis(left, space.High.X, _ => space.Cell);
        m_ys = Axis(space.Low.Y, space.High.Y, space.CellAtHeight ?? (_ => space.Cell));
        m_zs = Axis(space.Low.Z, space.High.Z, _ => space.Cell);
        m_values = new float[m_xs.Length * m_ys.Length * m_zs.Length];
        m_points = new int[m_values.Length];
        m_layers = new List<Vector3>[m_zs.Length];
        m_firsts = new int[m_zs.Length + 1];
    }

    static float[] Axis(float from, float to, Func<float, float> cell)
    {
        var axis = new List<float> { from };
        while (axis[^1] < to) axis.Add(axis[^1] + cell(axis[^1]));
        return [.. axis];
    }

    int At(int x, int y, int z) => (z * m_ys.Length + y) * m_xs.Length + x;
    Vector3 Corner(int x, int y, int z) => new(m_xs[x], m_ys[y], m_zs[z]);

    Shape Build(bool middle)
    {
        Measure();
        Parallel.For(0, m_zs.Length, z => m_layers[z] = FindPoints(z));
        for (int z = 0; z < m_layers.Length; z++) m_firsts[z + 1] = m_firsts[z] + m_layers[z].Count;
        var triangles = new List<int>[m_zs.Length];
        Parallel.For(0, m_zs.Length, z => triangles[z] = Span(z));

        var points = new Vector3[m_firsts[^1]];
        for (int z = 0; z < m_layers.Length; z++) m_layers[z].CopyTo(points, m_firsts[z]);
        float cell = m_xs[1] - m_xs[0];
        Parallel.For(0, points.Length, i =>
        {
            bool onMiddle = middle && points[i].X < cell / 2;
            for (int round = 0; round < 3; round++)
            {
                if (onMiddle) points[i].X = 0;
                points[i] = Field.Onto(m_field, points[i], cell);
            }
            if (onMiddle) points[i].X = 0;
        });
        return new(points, [.. triangles.SelectMany(t => t)]);
    }

    /// <summary>Evaluates the field. In blocks far from the surface, this is done only once.</summary>
    void Measure()
    {
        static int Blocks(float[] axis) => (axis.Length + Block - 1) / Block;
        int columns = Blocks(m_xs), rows = Blocks(m_ys);
        Parallel.For(0, columns * rows * Blocks(m_zs), b =>
        {
            int x0 = b % columns * Block, y0 = b / columns % rows * Block, z0 = b / columns / rows * Block;
            int x1 = Math.Min(x0 + Block, m_xs.Length), y1 = Math.Min(y0 + Block, m_ys.Length), z1 = Math.Min(z0 + Block, m_zs.Length);
            Vector3 low = Corner(x0, y0, z0), high = Corner(x1 - 1, y1 - 1, z1 - 1);
            float there = m_field((low + high) / 2);
            bool far = MathF.Abs(there) > 1.2f * (high - low).Length();
            for (int z = z0; z < z1; z++)
                for (int y = y0; y < y1; y++)
                    for (int x = x0; x < x1; x++)
                        m_values[At(x, y, z)] = far ? there : m_field(Corner(x, y, z));
        });
    }

    List<Vector3> FindPoints(int z)
    {
        var points = new List<Vector3>();
        if (z == m_zs.Length - 1) return points;
        for (int y = 0; y < m_ys.Length - 1; y++)
            for (int x = 0; x < m_xs.Length - 1; x++)
            {
                int inside = 0;
                for (int corner = 0; corner < 8; corner++)
                    if (m_values[At(x + (corner & 1), y + (corner >> 1 & 1), z + (corner >> 2))] < 0) inside++;
                m_points[At(x, y, z)] = inside is 0 or 8 ? -1 : points.Count;
                if (inside is not (0 or 8)) points.Add(Middle(x, y, z));
            }
        return points;
    }

    /// <summary>Returns the average of the positions at which the cell's edges cross the surface.</summary>
    Vector3 Middle(int x, int y, int z)
    {
        Vector3 sum = default;
        int crossings = 0;
        for (int edge = 0; edge < 12; edge++)
        {
            int axis = edge / 4, u = edge & 1, v = edge >> 1 & 1;
            var (ax, ay, az) = axis switch { 0 => (x, y + u, z + v), 1 => (x + u, y, z + v), _ => (x + u, y + v, z) };
            var (bx, by, bz) = (ax + (axis == 0 ? 1 : 0), ay + (axis == 1 ? 1 : 0), az + (axis == 2 ? 1 : 0));
            float a = m_values[At(ax, ay, az)], b = m_values[At(bx, by, bz)];
            if (a < 0 == b < 0) continue;
            sum += Vector3.Lerp(Corner(ax, ay, az), Corner(bx, by, bz), a / (a - b));
            crossings++;
        }
        return sum / crossings;
    }

    List<int> Span(int z)
    {
        var triangles = new List<int>();
        if (z == 0 || z == m_zs.Length - 1) return triangles;
        for (int y = 1; y < m_ys.Length - 1; y++)
            for (int x = 0; x < m_xs.Length - 1; x++)
            {
                float here = m_values[At(x, y, z)];
                Quad(m_values[At(x + 1, y, z)], (x, y - 1, z - 1), (x, y, z - 1), (x, y, z), (x, y - 1, z));
                if (x == 0) continue;
                Quad(m_values[At(x, y + 1, z)], (x - 1, y, z - 1), (x - 1, y, z), (x, y, z), (x, y, z - 1));
                Quad(m_values[At(x, y, z + 1)], (x - 1, y - 1, z), (x, y - 1, z), (x, y, z), (x - 1, y, z));

                void Quad(float there, (int, int, int) i, (int, int, int) j, (int, int, int) k, (int, int, int) l)
                {
                    if (here < 0 == there < 0) return;
                    int a = Point(i), b = Point(j), c = Point(k), d = Point(l);
                    triangles.AddRange(here < 0 ? [a, b, c, a, c, d] : [a, c, b, a, d, c]);
                }
            }
        return triangles;
    }

    int Point((int X, int Y, int Z) cell) => m_firsts[cell.Z] + m_points[At(cell.X, cell.Y, cell.Z)];
}
