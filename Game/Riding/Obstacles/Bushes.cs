/// <summary>The bushes of the valley. A horse can ride through them, but they slow it down a little.</summary>
sealed class Bushes
{
    /// <summary>Size of a cell and radius of a bush, in metres.</summary>
    const float Cell = 4, Radius = 1.1f;

    static readonly string[] s_kinds = ["Bush", "Rosehip", "Raspberry"];

    /// <summary>Each bush is in all cells that it touches, so that one cell has to be searched.</summary>
    readonly Dictionary<(int X, int Z), List<Vector3>> m_cells = [];

    public Bushes(IReadOnlyList<Vector3> places)
    {
        foreach (var place in places)
        {
            var (first, last) = (CellOf(place - new Vector3(Radius)), CellOf(place + new Vector3(Radius)));
            for (int x = first.X; x <= last.X; x++)
                for (int z = first.Z; z <= last.Z; z++)
                {
                    if (!m_cells.TryGetValue((x, z), out var here)) m_cells[(x, z)] = here = [];
                    here.Add(place);
                }
        }
    }

    public static bool IsBush(string kind) => s_kinds.Any(kind.EndsWith);

    /// <summary>All bushes of the loaded valley.</summary>
    public static Bushes Find() => new(EnvironmentPagingManager.Exists
        ? EnvironmentPagingManager.Instance.FindAround(default, float.PositiveInfinity, IsBush) : []);

    /// <summary>Whether this position is within a bush, seen from above.</summary>
    public bool Cover(Vector3 position)
    {
        if (!m_cells.TryGetValue(CellOf(position), out var here)) return false;
        for (int i = 0; i < here.Count; i++)
            if (((here[i] - position) with { Y = 0 }).LengthSquared() < Radius * Radius) return true;
        return false;
    }

    static (int X, int Z) CellOf(Vector3 place) => ((int)MathF.Floor(place.X / Cell), (int)MathF.Floor(place.Z / Cell));
}
