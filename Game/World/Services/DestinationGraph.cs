/// <summary>Points all over the dale and the ways between neighbours, for horses that go where they like.</summary>
/// <param name="Connections">Every point has as many places for them; unused ones lead to -1.</param>
sealed record DestinationGraph(Vector3[] DestinationPoints, DestinationData[] DestinationDatas, Connection[] Connections)
{
    const string Points = "Valley/Destinations", Zones = "Valley/DestinationZones", Ways = "Valley/Connections";

    public static DestinationGraph Load() =>
        new(Bundle.Get<Vector3[]>(Points), Bundle.Get<DestinationData[]>(Zones), Bundle.Get<Connection[]>(Ways));

    public void Save(BundleWriter into)
    {
        into.Add(Points, DestinationPoints);
        into.Add(Zones, DestinationDatas);
        into.Add(Ways, Connections);
    }

    public int Slots => DestinationPoints.Length == 0 ? 0 : Connections.Length / DestinationPoints.Length;

    /// <summary>Nearest first.</summary>
    public ReadOnlySpan<Connection> From(int destinationID)
    {
        var all = Connections.AsSpan(destinationID * Slots, Slots);
        int count = 0;
        while (count < all.Length && all[count].ToIndex >= 0) count++;
        return all[..count];
    }

    /// <summary>The ways that lead over a place, as numbers within Connections.</summary>
    public int[] Over(Vector3 place, float reach)
    {
        var found = new List<int>();
        for (int i = 0; i < Connections.Length; i++)
        {
            if (Connections[i].ToIndex < 0) continue;
            Vector3 from = DestinationPoints[i / Slots], way = DestinationPoints[Connections[i].ToIndex] - from;
            float share = Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
            if (Vector3.Distance(from + way * share, place) < reach) found.Add(i);
        }
        return [.. found];
    }
}

/// <summary>The locations that a point belongs to, one bit for each.</summary>
readonly record struct DestinationData(uint ZoneId);

/// <summary>A way to another point, and how it begins.</summary>
readonly record struct Connection(int ToIndex, float Distance, Vector3 StartDirection) : IComparable<Connection>
{
    public int CompareTo(Connection other) => Distance.CompareTo(other.Distance);
}
