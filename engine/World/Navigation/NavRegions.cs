namespace Engine;

/// <summary>
/// Divides the floors of a tile into regions, and finds their outlines. A region has one area, and no part of it lies above another.
/// </summary>
sealed class NavRegions(int size)
{
    /// <summary>
    /// What lies beyond an edge: 0 for a wall, a positive number for a region, negative numbers for the four neighbouring tiles.
    /// </summary>
    public const int Wall = 0, FirstTile = -1;

    readonly List<int> m_open = [], m_members = [];
    readonly int[] m_floorAt = new int[size * size];
    readonly int[] m_edgesAt = new int[(size + 1) * (size + 1) * 2];
    readonly List<Edge> m_edges = [];
    NavFloors m_floors = null!;
    int m_border;

    public int Count { get; private set; }

    public void Find(NavFloors floors, int border)
    {
        (m_floors, m_border, Count) = (floors, border, 0);
        for (int i = 0; i < floors.Count; i++) floors[i].Region = 0;
        for (int z = 0; z < size; z++)
            for (int x = 0; x < size; x++)
            {
                var (from, to) = floors.In((z + border) * floors.Side + x + border);
                for (int i = from; i < to; i++)
                    if (floors[i].Area != 0 && floors[i].Region == 0) Flood(i);
            }
    }

    /// <summary>The floor of the region for each cell of the tile, or -1. Overwritten by the next call.</summary>
    public ReadOnlySpan<int> FloorsOf(int region)
    {
        m_floorAt.AsSpan().Fill(-1);
        m_members.Clear();
        for (int i = 0; i < m_floors.Count; i++)
            if (m_floors[i].Region == region)
            {
                m_floorAt[Cell(i)] = i;
                m_members.Add(i);
            }
        return m_floorAt;
    }

    /// <summary>Finds the outline of the last requested region, then those of its holes, which run in the other direction.</summary>
    public void Trace(List<NavOutline> outlines)
    {
        m_edges.Clear();
        m_edgesAt.AsSpan().Fill(-1);
        foreach (int floor in m_members)
            for (int way = 0; way < 4; way++)
            {
                int beyond = Across(floor, way);
                if (beyond != m_floors[floor].Region) Add(floor, way, beyond);
            }
        for (int i = 0; i < m_edges.Count; i++)
            if (!m_edges[i].IsUsed) outlines.Add(Follow(i));
    }

    void Flood(int start)
    {
        int region = ++Count;
        m_floorAt.AsSpan().Fill(-1);
        m_open.Clear();
        AddFloor(start, region);
        for (int next = 0; next < m_open.Count; next++)
            for (int way = 0; way < 4; way++)
            {
                int other = m_floors[m_open[next]].Next[way];
                if (other >= 0 && m_floors[other].Region == 0 && m_floors[other].Area == m_floors[start].Area && IsInTile(other)
                    && Fits(other)) AddFloor(other, region);
            }
    }

    /// <summary>
    /// Whether the floor may join the region: it must not lie above it, nor next to a part to which it isn't connected, such as the side
    /// of a ramp.
    /// </summary>
    bool Fits(int floor)
    {
        int cell = Cell(floor), x = cell % size, z = cell / size;
        if (m_floorAt[cell] >= 0) return false;
        for (int way = 0; way < 4; way++)
        {
            int east = x + NavFloors.Ways[way].X, north = z + NavFloors.Ways[way].Z;
            if (east < 0 || north < 0 || east >= size || north >= size) continue;
            int beside = m_floorAt[north * size + east];
            if (beside >= 0 && m_floors[floor].Next[way] != beside) return false;
        }
        return true;
    }

    void AddFloor(int floor, int region)
    {
        m_floors[floor].Region = region;
        m_floorAt[Cell(floor)] = floor;
        m_open.Add(floor);
    }

    /// <summary>The edges run around the cell with the cell on their left.</summary>
    void Add(int floor, int way, int beyond)
    {
        int cell = Cell(floor), x = cell % size, z = cell / size;
        var (fromX, fromZ) = way switch { 0 => (x + 1, z), 1 => (x + 1, z + 1), 2 => (x, z + 1), _ => (x, z) };
        int corner = (fromZ * (size + 1) + fromX) * 2;
        if (m_edgesAt[corner] >= 0) corner++;
        m_edgesAt[corner] = m_edges.Count;
        m_edges.Add(new() { X = fromX, Z = fromZ, Along = (way + 1) % 4, Floor = floor, Beyond = beyond });
    }

    NavOutline Follow(int start)
    {
        var outline = new NavOutline();
        for (int at = start; ;)
        {
            ref var edge = ref System.Runtime.InteropServices.CollectionsMarshal.AsSpan(m_edges)[at];
            edge.IsUsed = true;
            int next = Next(edge);
            var after = m_edges[next];
            outline.Add(new(after.X, after.Z), after.Beyond, (m_floors[edge.Floor].Height + m_floors[after.Floor].Height) / 2,
                edge.Beyond != after.Beyond || IsJunction(edge));
            if (next == start) return outline;
            at = next;
        }
    }

    /// <summary>
    /// At a corner where two cells of the region touch, turns left to stay at the same cell, so that they remain separate there.
    /// </summary>
    int Next(in Edge edge)
    {
        var (x, z) = NavFloors.Ways[edge.Along];
        int corner = ((edge.Z + z) * (size + 1) + edge.X + x) * 2, first = m_edgesAt[corner], second = m_edgesAt[corner + 1];
        return second >= 0 && m_edges[second].Along == (edge.Along + 1) % 4 ? second : first;
    }

    /// <summary>
    /// Corners where several regions meet have to be kept in the outline of each of them, or the outlines would not match.
    /// </summary>
    bool IsJunction(in Edge edge)
    {
        int right = (edge.Along + 3) % 4, mine = m_floors[edge.Floor].Region;
        int across = m_floors[edge.Floor].Next[right], ahead = m_floors[edge.Floor].Next[edge.Along];
        int corner = across >= 0 ? m_floors[across].Next[edge.Along] : ahead >= 0 ? m_floors[ahead].Next[right] : -1;
        int a = Region(across), b = Region(ahead), c = Region(corner);
        if (a == b && c == mine && a != mine) return true;
        return (a != mine ? 1 : 0) + (b != mine && b != a ? 1 : 0) + (c != mine && c != a && c != b ? 1 : 0) >= 2;
    }

    int Region(int floor) => floor < 0 ? Wall : m_floors[floor].Region;

    int Across(int floor, int way)
    {
        int other = m_floors[floor].Next[way];
        if (other < 0 || m_floors[other].Area == 0) return Wall;
        return IsInTile(other) ? m_floors[other].Region : FirstTile - way;
    }

    bool IsInTile(int floor)
    {
        int x = m_floors[floor].Column % m_floors.Side - m_border, z = m_floors[floor].Column / m_floors.Side - m_border;
        return x >= 0 && z >= 0 && x < size && z < size;
    }

    int Cell(int floor)
    {
        int column = m_floors[floor].Column;
        return (column / m_floors.Side - m_border) * size + column % m_floors.Side - m_border;
    }

    struct Edge
    {
        public int X, Z, Along, Floor, Beyond;
        public bool IsUsed;
    }
}

/// <summary>A corner between cells.</summary>
readonly record struct NavCorner(int X, int Z)
{
    public static NavCorner operator -(NavCorner a, NavCorner b) => new(a.X - b.X, a.Z - b.Z);
    /// <summary>Positive if b lies to the left of a.</summary>
    public static int Cross(NavCorner a, NavCorner b) => a.X * b.Z - a.Z * b.X;
    public static int Dot(NavCorner a, NavCorner b) => a.X * b.X + a.Z * b.Z;
}
