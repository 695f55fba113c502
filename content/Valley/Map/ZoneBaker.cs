namespace Content.Valley;

/// <summary>Covers the map with triangles, each within one zone: small ones along the borders, large ones everywhere else.</summary>
sealed class ZoneBaker
{
    const float Half = 640, Largest = 64, Fading = 16, Smallest = 4;
    /// <summary>Metres over which the looks of a region fade towards its border.</summary>
    const float Fade = 50;

    readonly bool m_isSpecific;
    readonly Dictionary<(Vector2 Place, ZoneId Zone), ushort> m_known = [];
    readonly List<Vector3> m_points = [];
    readonly List<ZoneManager.BakedPointData> m_data = [];
    readonly List<ushort> m_triangles = [];

    ZoneBaker(bool isSpecific) => m_isSpecific = isSpecific;

    /// <summary>
    /// Creates one of the two meshes: the specific one also contains the parts of regions and fades at borders, the other one contains only
    /// the regions.
    /// </summary>
    public static ZoneMesh Bake(bool isSpecific)
    {
        var baker = new ZoneBaker(isSpecific);
        for (float z = -Half; z < Half; z += Largest)
            for (float x = -Half; x < Half; x += Largest) baker.Cover(new(x, z), Largest);
        Vector3[] points = [.. baker.m_points];
        ushort[] triangles = [.. baker.m_triangles];
        return new(points, [.. baker.m_data], triangles, BvhBuilder.Build(points, triangles, BvhBuilder.Strategy.MedianSplit));
    }

    void Cover(Vector2 corner, float size)
    {
        var middle = corner + new Vector2(size / 2);
        float border = Borders.Current.BorderDistance(middle.X, middle.Y);
        // Adds the cell's size, as its corners can be nearer to the border than its centre, and the distance is only approximate.
        bool isCrossed = border < size || m_isSpecific && PartNear(middle, size);
        bool fades = m_isSpecific && border < Fade + size;
        if (isCrossed && size > Smallest || fades && size > Fading)
        {
            size /= 2;
            for (int i = 0; i < 4; i++) Cover(corner + new Vector2(i % 2, i / 2) * size, size);
            return;
        }
        var zone = ZoneAt(middle);
        ushort a = Point(corner, zone), b = Point(corner + new Vector2(0, size), zone),
            c = Point(corner + new Vector2(size), zone), d = Point(corner + new Vector2(size, 0), zone);
        m_triangles.AddRange([a, b, c, a, c, d]);
    }

    ushort Point(Vector2 at, ZoneId zone)
    {
        if (m_known.TryGetValue((at, zone), out ushort known)) return known;
        m_known[(at, zone)] = known = checked((ushort)m_points.Count);
        m_points.Add(new(at.X, 0, at.Y));
        m_data.Add(new(zone, m_isSpecific ? Steps.Smooth(0, Fade, Borders.Current.BorderDistance(at.X, at.Y)) : 0));
        return known;
    }

    ZoneId ZoneAt(Vector2 at)
    {
        var location = Places.LocationAt(at.X, at.Y);
        int bit = 1 << Places.All.Where(place => place.Kind == PlaceKind.Location).ToList().IndexOf(location);
        int part = m_isSpecific ? Plan.PartsOf(location.Id).ToList().FindIndex(part => part.Place.Outside(at.X, at.Y) < 0) + 1 : 0;
        return ZoneId.Create(bit, part);
    }

    static bool PartNear(Vector2 at, float size) =>
        Plan.PartsOf(Places.LocationAt(at.X, at.Y).Id).Any(part => MathF.Abs(part.Place.Outside(at.X, at.Y)) < size);
}
