namespace Quorvik.Tutorial;

/// <summary>A dark area with soft-edged holes.</summary>
sealed class TutorialShade : Graphic, IPointerFilter
{
    const int CornerSteps = 8;

    readonly List<(Rect Area, float Radius)> m_holes = [];
    readonly List<float> m_columns = [], m_rows = [];
    float m_softness;

    /// <summary>Returns whether a click at a point passes through to what lies below.</summary>
    public Func<Vector2, bool>? LetsThrough { get; init; }

    /// <summary>The holes are in the space of this object.</summary>
    /// <param name="softness">The width of their soft edges, which lie inside the holes.</param>
    public void SetHoles(List<(Rect Area, float Radius)> holes, float softness)
    {
        if (m_softness == softness && m_holes.SequenceEqual(holes)) return;
        m_softness = softness;
        m_holes.Clear();
        m_holes.AddRange(holes);
        MarkVertices();
    }

    bool IPointerFilter.Takes(Vector2 screen) => LetsThrough == null || !LetsThrough(screen);

    /// <summary>Divides the area along the sides of all holes, fills the parts outside them, and adds a soft edge to each hole.</summary>
    protected override void Fill(UiMesh mesh)
    {
        var all = Transform.Rect;
        Cut(m_columns, all.Min.X, all.Max.X, static hole => (hole.Min.X, hole.Max.X));
        Cut(m_rows, all.Min.Y, all.Max.Y, static hole => (hole.Min.Y, hole.Max.Y));
        for (int x = 1; x < m_columns.Count; x++)
            for (int y = 1; y < m_rows.Count; y++)
            {
                var field = Rect.Between(new(m_columns[x - 1], m_rows[y - 1]), new(m_columns[x], m_rows[y]));
                if (field.Width > 0 && field.Height > 0 && !IsOpen(field.Centre, except: -1)) mesh.Quad(field, default, Colour);
            }
        for (int i = 0; i < m_holes.Count; i++) AddRim(mesh, i);
    }

    void Cut(List<float> lines, float first, float last, Func<Rect, (float, float)> sides)
    {
        lines.Clear();
        lines.Add(first);
        lines.Add(last);
        foreach (var (area, _) in m_holes)
        {
            var (near, far) = sides(area);
            lines.Add(Math.Clamp(near, first, last));
            lines.Add(Math.Clamp(far, first, last));
        }
        lines.Sort();
    }

    /// <summary>The corners between a rounded hole and its bounding rectangle, with a soft edge.</summary>
    void AddRim(UiMesh mesh, int hole)
    {
        var (area, radius) = m_holes[hole];
        radius = Math.Min(radius, Math.Min(area.Width, area.Height) / 2);
        Colour32 dark = Colour, clear = Colour with { A = 0 };
        int first = mesh.Vertices.Length;
        const int Points = 4 * (CornerSteps + 1);
        for (int i = 0; i < Points; i++)
        {
            int corner = i / (CornerSteps + 1);
            float angle = (corner + i % (CornerSteps + 1) / (float)CornerSteps) * MathF.PI / 2;
            var way = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var outer = new Vector2(corner is 0 or 3 ? area.Max.X : area.Min.X, corner is 0 or 1 ? area.Max.Y : area.Min.Y);
            var centre = outer - new Vector2(corner is 0 or 3 ? radius : -radius, corner is 0 or 1 ? radius : -radius);
            // Where two holes overlap, the edge stays transparent.
            bool isOpen = IsOpen(outer, except: hole);
            mesh.Add(new() { Position = new(centre + way * Math.Max(0, radius - m_softness), 0), Colour = clear });
            mesh.Add(new() { Position = new(centre + way * radius, 0), Colour = isOpen ? clear : dark });
            mesh.Add(new() { Position = new(outer, 0), Colour = isOpen ? clear : dark });
        }
        for (int i = 0; i < Points; i++)
        {
            int here = first + i * 3, next = first + (i + 1) % Points * 3;
            for (int ring = 0; ring < 2; ring++)
            {
                mesh.Triangle(here + ring, next + ring, next + ring + 1);
                mesh.Triangle(next + ring + 1, here + ring + 1, here + ring);
            }
        }
    }

    bool IsOpen(Vector2 point, int except)
    {
        for (int i = 0; i < m_holes.Count; i++)
            if (i != except && m_holes[i].Area.Contains(point)) return true;
        return false;
    }
}
