namespace Engine;

/// <summary>Builds the polygons of one square of land. The instance is reused for the next one.</summary>
sealed class NavTile
{
    /// <summary>The number of cells along one side.</summary>
    public const int Size = 64;

    /// <summary>
    /// How much an outline may be simplified, in cells. If the result is invalid, the next value is tried; 0 follows every cell.
    /// </summary>
    static readonly float[] s_tolerances = [1.45f, 1.05f, 0.75f, 0];

    readonly NavColumns m_columns = new();
    readonly NavFloors m_floors = new();
    readonly NavRegions m_regions = new(Size);
    readonly List<NavOutline> m_outlines = [];
    readonly Dictionary<NavCorner, float> m_heights = [];
    readonly Dictionary<(NavCorner, NavCorner), int> m_beyond = [];

    public NavPiece[] Build(NavSource source, NavSettings settings, int tileX, int tileZ, List<int> triangles)
    {
        int border = (int)MathF.Ceiling(settings.Radius / settings.Cell) + 2;
        int x = tileX * Size - border, z = tileZ * Size - border;
        m_columns.Clear(Size + 2 * border);
        foreach (int triangle in triangles) source.Show(triangle, settings, x, z, m_columns);
        m_floors.Build(m_columns, settings);
        source.ShowVolumes(m_floors, settings, x, z);
        m_floors.Join(settings);
        m_floors.Shrink(settings);
        m_regions.Find(m_floors, border);
        foreach (float tolerance in s_tolerances)
            if (Cut(tolerance) is { } pieces) return pieces;
        return [];
    }

    NavPiece[]? Cut(float tolerance)
    {
        var pieces = new List<NavPiece>();
        for (int region = 1; region <= m_regions.Count; region++)
        {
            var floors = m_regions.FloorsOf(region);
            m_outlines.Clear();
            m_regions.Trace(m_outlines);
            m_heights.Clear();
            m_beyond.Clear();
            for (int i = 0; i < m_outlines.Count; i++) Note(m_outlines[i] = m_outlines[i].Simplified(tolerance));
            if (NavCutter.Cut(m_outlines, isLast: tolerance == 0) is not { } shapes) return null;
            foreach (var shape in shapes) pieces.Add(Finish(shape, region, floors));
        }
        return [.. pieces];
    }

    void Note(NavOutline outline)
    {
        for (int i = 0; i < outline.Count; i++)
        {
            m_heights[outline[i].At] = outline[i].Height;
            m_beyond[(outline[i].At, outline[(i + 1) % outline.Count].At)] = outline[i].Beyond;
        }
    }

    NavPiece Finish(List<NavCorner> shape, int region, ReadOnlySpan<int> floors)
    {
        var piece = new NavPiece { Region = region, Corners = [.. shape], Heights = new float[shape.Count], Beyond = new int[shape.Count] };
        var middle = Vector2.Zero;
        for (int i = 0; i < shape.Count; i++)
        {
            piece.Heights[i] = m_heights[shape[i]];
            piece.Beyond[i] = m_beyond.GetValueOrDefault((shape[i], shape[(i + 1) % shape.Count]), region);
            middle += new Vector2(shape[i].X, shape[i].Z) / shape.Count;
            piece.MiddleHeight += piece.Heights[i] / shape.Count;
        }
        piece.Middle = middle;
        int floor = floors[Math.Min((int)middle.Y, Size - 1) * Size + Math.Min((int)middle.X, Size - 1)];
        if (floor >= 0) piece.MiddleHeight = m_floors[floor].Height;
        foreach (int any in floors)
            if (any >= 0)
            {
                piece.Area = m_floors[any].Area;
                break;
            }
        return piece;
    }
}

/// <summary>A polygon of a tile: its corners in cells, and what lies beyond each edge, as in NavRegions.</summary>
sealed class NavPiece
{
    public required NavCorner[] Corners { get; init; }
    public required float[] Heights { get; init; }
    public required int[] Beyond { get; init; }
    public required int Region { get; init; }
    public uint Area;
    public Vector2 Middle;
    public float MiddleHeight;
}
