/// <summary>A graph of points all over the valley, on which horses choose where to go.</summary>
/// <param name="Connections">Each point has the same number of entries; unused ones have the index -1.</param>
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

    /// <summary>Returns the connections of a point, the nearest first.</summary>
    public ReadOnlySpan<Connection> From(int destinationID)
    {
        var all = Connections.AsSpan(destinationID * Slots, Slots);
        int count = 0;
        while (count < all.Length && all[count].ToIndex >= 0) count++;
        return all[..count];
    }

    /// <summary>Returns the indices (within Connections) of all connections that pass through a place.</summary>
    public int[] ConnectionsThrough(Vector3 place, float reach)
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

/// <summary>The regions to which a point belongs, as a bit mask.</summary>
readonly record struct DestinationData(uint ZoneId);

/// <summary>A connection to another point, and the direction in which it starts.</summary>
readonly record struct Connection(int ToIndex, float Distance, Vector3 StartDirection) : IComparable<Connection>
{
    public int CompareTo(Connection other) => Distance.CompareTo(other.Distance);
}
