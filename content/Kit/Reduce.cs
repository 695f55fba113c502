namespace Content;

/// <summary>
/// Simplifies a shape by merging points with a neighbour, beginning with the least visible changes. Points never leave the surface, and
/// those on a cut or border only move along it.
/// </summary>
sealed class Reduce
{
    readonly Shape m_shape;
    readonly Vector3[] m_places;
    readonly Func<Vector3, float> m_care;
    /// <summary>The colours of all points; empty if they don't matter.</summary>
    readonly Vector3[] m_hues;
    readonly float m_slack;
    /// <summary>Three points per triangle; -1 if the triangle was removed.</summary>
    readonly int[] m_corners;
    /// <summary>All points at the same position share a site. The data below is stored per site.</summary>
    readonly int[] m_sites;
    readonly List<int>[] m_faces;
    readonly Quadric[] m_quadrics;
    readonly int[] m_versions, m_marks;
    readonly PriorityQueue<(int From, int To, int Version), double> m_queue = new();
    /// <summary>For the merge that is being tested: where each point of the site would go.</summary>
    readonly List<(int From, int To)> m_partners = [];
    int m_left, m_mark;

    /// <param name="care">Returns how important a position is; 1 is normal.</param>
    /// <param name="slack">
    /// How much a texture seam can be straightened, as a share of the texture's size. Must be less than the hem of the <see cref="Sheet"/>.
    /// </param>
    /// <param name="hue">For shapes with vertex colours: keeps the edges between two colours.</param>
    public static Shape To(Shape shape, int triangles, Func<Vector3, float>? care = null, float slack = 3.5f / 1024,
        Func<Vector3, Vector3>? hue = null)
    {
        var work = new Reduce(shape, care ?? (_ => 1), slack, hue);
        while (work.m_left > triangles && work.m_queue.TryDequeue(out var pull, out _))
            if (work.IsCurrent(pull) && work.MayPull(pull.From, pull.To)) work.Pull(pull.From, pull.To);
        return work.Packed();
    }

    Reduce(Shape shape, Func<Vector3, float> care, float slack, Func<Vector3, Vector3>? hue)
    {
        m_hues = hue == null ? [] : Array.ConvertAll(shape.Points, place => hue(place));
        (m_shape, m_places, m_care, m_slack) = (shape, shape.Points, care, slack);
        (m_corners, m_sites, m_left) = ([.. shape.Triangles], shape.Sites(), shape.TriangleCount);
        m_faces = new List<int>[m_places.Length];
        m_quadrics = new Quadric[m_places.Length];
        m_versions = new int[m_places.Length];
        m_marks = new int[m_places.Length];
        for (int i = 0; i < m_corners.Length; i++) (m_faces[m_sites[m_corners[i]]] ??= new(8)).Add(i / 3);
        for (int f = 0; f < m_left; f++) Weigh(f);
        for (int s = 0; s < m_places.Length; s++) if (m_faces[s] != null) OfferAround(s);
    }

    void Weigh(int f)
    {
        var cross = Cross(m_corners[f * 3], m_corners[f * 3 + 1], m_corners[f * 3 + 2]);
        if (cross == Vector3.Zero) return;
        for (int k = 0; k < 3; k++)
        {
            int u = m_corners[f * 3 + k], v = m_corners[f * 3 + (k + 1) % 3];
            m_quadrics[m_sites[u]].Add(Vector3.Normalize(cross), m_places[u], cross.Length());
            if (m_places[u] == m_places[v] || IsInside(f, u, v)) continue;
            // Additional planes perpendicular to the surface keep cuts and borders in place.
            Vector3 along = m_places[v] - m_places[u], upright = Vector3.Normalize(Vector3.Cross(along, cross));
            m_quadrics[m_sites[u]].Add(upright, m_places[u], along.LengthSquared());
            m_quadrics[m_sites[v]].Add(upright, m_places[u], along.LengthSquared());
        }
    }

    /// <summary>Returns whether there is another triangle on the other side of this edge.</summary>
    bool IsInside(int f, int u, int v)
    {
        foreach (int g in m_faces[m_sites[u]]) if (g != f && Has(g, u) && Has(g, v)) return true;
        return false;
    }

    Vector3 Cross(int a, int b, int c) => Vector3.Cross(m_places[b] - m_places[a], m_places[c] - m_places[a]);
    bool Has(int face, int point) => m_corners[face * 3] == point || m_corners[face * 3 + 1] == point || m_corners[face * 3 + 2] == point;
    int SiteOf(int face, int k) => m_sites[m_corners[face * 3 + k]];

    void OfferAround(int a)
    {
        m_mark++;
        m_marks[a] = m_mark;
        foreach (int f in m_faces[a])
            for (int k = 0; k < 3; k++)
            {
                int b = SiteOf(f, k);
                if (m_marks[b] == m_mark) continue;
                m_marks[b] = m_mark;
                Offer(a, b);
                Offer(b, a);
            }
    }

    void Offer(int a, int b)
    {
        double change = m_quadrics[a].At(m_places[b]) + m_quadrics[b].At(m_places[b]);
        // On flat ground all changes are 0, so the length decides.
        change += 1e-9 * (m_places[a] - m_places[b]).LengthSquared();
        if (m_hues.Length > 0)
            change += (1e-5 + 0.02 * (m_hues[a] - m_hues[b]).LengthSquared()) * (m_places[a] - m_places[b]).LengthSquared()
                * m_quadrics[a].Weight;
        m_queue.Enqueue((a, b, m_versions[a] + m_versions[b]), change * m_care(m_places[a]));
    }

    bool IsCurrent((int From, int To, int Version) pull) =>
        m_faces[pull.From] != null && m_faces[pull.To] != null && pull.Version == m_versions[pull.From] + m_versions[pull.To];

    bool MayPull(int a, int b)
    {
        m_partners.Clear();
        m_mark++;
        int around = 0, shared = 0;
        foreach (int f in m_faces[a])
        {
            int u = -1, v = -1;
            for (int k = 0; k < 3; k++)
            {
                int corner = m_corners[f * 3 + k], site = m_sites[corner];
                if (site == a) u = corner;
                else if (site == b) v = corner;
                else if (m_marks[site] != m_mark) { m_marks[site] = m_mark; around++; }
            }
            if (v < 0) continue;
            shared++;
            int known = PartnerOf(u);
            if (known < 0) m_partners.Add((u, v)); else if (known != v) return false;
        }
        // At a border, a point has one more neighbour than triangles; it may only move along the border.
        if (around + 1 > m_faces[a].Count != (shared == 1)) return false;
        foreach (int f in m_faces[a]) if (!Survives(f, a, b)) return false;
        if (m_shape.Uvs.Length > 0)
            foreach (var (u, v) in m_partners) if (LeavesTexture(m_faces[a], u, v)) return false;
        return CommonNeighbours(b) == shared;
    }

    int PartnerOf(int point)
    {
        foreach (var (from, to) in m_partners) if (from == point) return to;
        return -1;
    }

    /// <summary>Returns how many neighbours of b were marked before, and removes their marks.</summary>
    int CommonNeighbours(int b)
    {
        int common = 0;
        foreach (int f in m_faces[b])
            for (int k = 0; k < 3; k++)
                if (m_marks[SiteOf(f, k)] == m_mark) { m_marks[SiteOf(f, k)] = 0; common++; }
        return common;
    }

    /// <summary>Returns false if the triangle would turn over or become too thin, or if one side of a cut wouldn't move along.</summary>
    bool Survives(int f, int a, int b)
    {
        int k = 0;
        while (SiteOf(f, k) != a) k++;
        int u = m_corners[f * 3 + k], v = m_corners[f * 3 + (k + 1) % 3], w = m_corners[f * 3 + (k + 2) % 3];
        if (PartnerOf(u) < 0) return false;
        if (m_sites[v] == b || m_sites[w] == b) return true;
        Vector3 before = Cross(u, v, w), after = Cross(b, v, w), at = m_places[b];
        float longest = MathF.Max((m_places[v] - at).LengthSquared(), (m_places[w] - at).LengthSquared());
        longest = MathF.Max(longest, (m_places[v] - m_places[w]).LengthSquared());
        return Vector3.Dot(before, after) >= 0.25f * before.Length() * after.Length() && after.Length() >= 0.06f * longest;
    }

    /// <summary>Returns true if a texture seam would be straightened more than the hem of the island allows.</summary>
    bool LeavesTexture(List<int> fan, int u, int v)
    {
        var uvs = m_shape.Uvs;
        foreach (int f in fan)
        {
            if (!Has(f, u)) continue;
            for (int k = 0; k < 3; k++)
            {
                int other = m_corners[f * 3 + k];
                if (other == u || other == v || !IsRim(fan, u, other)) continue;
                Vector2 along = uvs[other] - uvs[v], off = uvs[u] - uvs[v];
                if ((off - along * Math.Clamp(Vector2.Dot(off, along) / along.LengthSquared(), 0, 1)).Length() > m_slack) return true;
            }
        }
        return false;
    }

    bool IsRim(List<int> fan, int u, int other)
    {
        int count = 0;
        foreach (int g in fan) if (Has(g, u) && Has(g, other)) count++;
        return count == 1;
    }

    void Pull(int a, int b)
    {
        foreach (int f in m_faces[a])
        {
            int k = 0;
            while (SiteOf(f, k) != a) k++;
            int next = SiteOf(f, (k + 1) % 3), last = SiteOf(f, (k + 2) % 3);
            if (next != b && last != b)
            {
                m_corners[f * 3 + k] = PartnerOf(m_corners[f * 3 + k]);
                m_faces[b].Add(f);
                continue;
            }
            m_faces[next].Remove(f);
            m_faces[last].Remove(f);
            m_corners.AsSpan(f * 3, 3).Fill(-1);
            m_left--;
        }
        m_faces[a] = null!;
        m_quadrics[b].Add(m_quadrics[a]);
        m_versions[b]++;
        OfferAround(b);
    }

    Shape Packed()
    {
        var kept = new int[m_places.Length];
        var sources = new List<int>();
        var triangles = new List<int>(m_left * 3);
        var looks = new List<int>();
        for (int i = 0; i < m_corners.Length; i++)
        {
            int corner = m_corners[i];
            if (corner < 0) continue;
            if (kept[corner] == 0) { sources.Add(corner); kept[corner] = sources.Count; }
            triangles.Add(kept[corner] - 1);
            if (i % 3 == 0 && m_shape.Looks.Length > 0) looks.Add(m_shape.Looks[i / 3]);
        }
        return m_shape.Picked(sources, [.. triangles], [.. looks]);
    }
}
