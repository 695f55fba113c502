namespace Engine;

/// <summary>Combines the polygons of all tiles and connects their edges.</summary>
sealed class NavLinker
{
    /// <summary>Edges on the border of two tiles are connected if their heights differ by less than this.</summary>
    const float SameHeight = 1.2f;

    readonly List<(int Polygon, NavLink Link)> m_links = [];
    readonly Dictionary<(int Region, NavCorner From, NavCorner To), int> m_edges = [];
    readonly NavPiece[][] m_tiles;
    readonly int[] m_starts;
    readonly int m_width;

    NavLinker(NavPiece[][] tiles, int width)
    {
        (m_tiles, m_width, m_starts) = (tiles, width, new int[tiles.Length + 1]);
        for (int i = 0; i < tiles.Length; i++) m_starts[i + 1] = m_starts[i] + tiles[i].Length;
    }

    public static NavData Link(NavPiece[][] tiles, NavSettings settings, int west, int south, int width)
    {
        var linker = new NavLinker(tiles, width);
        for (int tile = 0; tile < tiles.Length; tile++)
        {
            linker.LinkInside(tile);
            if (tile % width < width - 1) linker.LinkAcross(tile, tile + 1, way: 0);
            if (tile + width < tiles.Length) linker.LinkAcross(tile, tile + width, way: 1);
        }
        return linker.Finish(settings, west, south);
    }

    void LinkInside(int tile)
    {
        m_edges.Clear();
        var pieces = m_tiles[tile];
        for (int i = 0; i < pieces.Length; i++)
            for (int edge = 0; edge < pieces[i].Corners.Length; edge++)
                m_edges[(pieces[i].Region, From(pieces[i], edge), To(pieces[i], edge))] = m_starts[tile] + i;
        for (int i = 0; i < pieces.Length; i++)
            for (int edge = 0; edge < pieces[i].Corners.Length; edge++)
                if (pieces[i].Beyond[edge] > NavRegions.Wall
                    && m_edges.TryGetValue((pieces[i].Beyond[edge], To(pieces[i], edge), From(pieces[i], edge)), out int other))
                    m_links.Add((m_starts[tile] + i, new(edge, other, 0, 1)));
    }

    /// <summary>Way 0 means that the other tile lies to the east, 1 to the north. There, edges may be connected in parts.</summary>
    void LinkAcross(int tile, int other, int way)
    {
        for (int i = 0; i < m_tiles[tile].Length; i++)
            for (int edge = 0; edge < m_tiles[tile][i].Corners.Length; edge++)
            {
                if (m_tiles[tile][i].Beyond[edge] != NavRegions.FirstTile - way) continue;
                for (int j = 0; j < m_tiles[other].Length; j++)
                    for (int opposite = 0; opposite < m_tiles[other][j].Corners.Length; opposite++)
                        if (m_tiles[other][j].Beyond[opposite] == NavRegions.FirstTile - way - 2)
                            LinkParts(m_starts[tile] + i, m_tiles[tile][i], edge, m_starts[other] + j, m_tiles[other][j], opposite, way);
            }
    }

    void LinkParts(int polygon, NavPiece piece, int edge, int otherPolygon, NavPiece other, int opposite, int way)
    {
        int a = Along(From(piece, edge), way), b = Along(To(piece, edge), way);
        int c = Along(From(other, opposite), way), d = Along(To(other, opposite), way);
        int low = Math.Max(Math.Min(a, b), Math.Min(c, d)), high = Math.Min(Math.Max(a, b), Math.Max(c, d));
        if (low >= high) return;
        float middle = (low + high) / 2f;
        if (MathF.Abs(Height(piece, edge, Share(middle, a, b)) - Height(other, opposite, Share(middle, c, d))) > SameHeight) return;
        m_links.Add((polygon, Part(edge, otherPolygon, Share(low, a, b), Share(high, a, b))));
        m_links.Add((otherPolygon, Part(opposite, polygon, Share(low, c, d), Share(high, c, d))));
    }

    NavData Finish(NavSettings settings, int west, int south)
    {
        m_links.Sort(static (a, b) => Order(a).CompareTo(Order(b)));
        var polygons = new NavPolygon[m_starts[^1]];
        var corners = new List<Vector3>();
        for (int tile = 0, next = 0, link = 0; tile < m_tiles.Length; tile++)
        {
            var origin = new Vector2(west + tile % m_width, south + tile / m_width) * NavTile.Size;
            foreach (var piece in m_tiles[tile])
            {
                int firstLink = link, firstCorner = corners.Count;
                while (link < m_links.Count && m_links[link].Polygon == next) link++;
                for (int i = 0; i < piece.Corners.Length; i++)
                    corners.Add(Place(origin + new Vector2(piece.Corners[i].X, piece.Corners[i].Z), piece.Heights[i], settings.Cell));
                polygons[next++] = new(Place(origin + piece.Middle, piece.MiddleHeight, settings.Cell), piece.Area,
                    firstCorner, piece.Corners.Length, firstLink, link - firstLink);
            }
        }
        var links = new NavLink[m_links.Count];
        for (int i = 0; i < links.Length; i++) links[i] = m_links[i].Link;
        return new(new(west, south, m_width, settings.Cell * NavTile.Size), m_starts, polygons, [.. corners], links);
    }

    static Vector3 Place(Vector2 cells, float height, float cell) => new(cells.X * cell, height, cells.Y * cell);
    static NavCorner From(NavPiece piece, int edge) => piece.Corners[edge];
    static NavCorner To(NavPiece piece, int edge) => piece.Corners[(edge + 1) % piece.Corners.Length];
    static int Along(NavCorner corner, int way) => way == 0 ? corner.Z : corner.X;
    static float Share(float at, int from, int to) => (at - from) / (to - from);
    static (int, int, float, int) Order((int Polygon, NavLink Link) item) => (item.Polygon, item.Link.Edge, item.Link.From, item.Link.To);

    static float Height(NavPiece piece, int edge, float share) =>
        float.Lerp(piece.Heights[edge], piece.Heights[(edge + 1) % piece.Heights.Length], share);

    static NavLink Part(int edge, int to, float a, float b) => new(edge, to, MathF.Min(a, b), MathF.Max(a, b));
}
