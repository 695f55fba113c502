/// <summary>
/// The bushes of the valley. The player's horse goes round them, or pushes through where there is no room, which slows it down a little.
/// </summary>
sealed class Bushes
{
    /// <summary>Size of a cell and radius of a bush, in metres.</summary>
    const float Cell = 4, Radius = 1.1f;
    /// <summary>How far from the middle of a bush a horse passes, in metres.</summary>
    const float Passes = 1.9f;
    /// <summary>How far ahead the horse notices a bush: in seconds, and additional metres.</summary>
    const float Sight = 1.1f, Near = 2;
    /// <summary>There must be room for so many metres behind the bush, too.</summary>
    const float Behind = 2;

    static readonly string[] s_kinds = ["Bush", "Rosehip", "Raspberry"];

    /// <summary>Each bush is in all cells in which a horse could be too close to it, so that one cell has to be searched.</summary>
    readonly Dictionary<(int X, int Z), List<Vector3>> m_cells = [];
    /// <summary>
    /// The last bush in the way, and the side on which the horse passes it: -1 for the left, 1 for the right, 0 to push through. It doesn't
    /// change sides, because it would turn to and fro in front of the bush.
    /// </summary>
    Vector3? m_bush;
    int m_side;

    public Bushes(IReadOnlyList<Vector3> places)
    {
        foreach (var place in places)
        {
            var (first, last) = (CellOf(place - new Vector3(Passes)), CellOf(place + new Vector3(Passes)));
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

    /// <summary>If a bush is in the way, returns a direction that leads past it, otherwise the given one.</summary>
    public Vector3 GoRound(GameHorseController horse, Vector3 direction)
    {
        var motor = horse.CharacterMotor;
        if (Find(motor.Position, direction, horse.CurrentSpeed * Sight + Near) is not { } bush) return direction;
        var way = (bush - motor.Position) with { Y = 0 };
        float aside = float.RadiansToDegrees(MathF.Asin(MathF.Min(Passes / way.Length(), 1)));
        if (bush != m_bush || horse.SteersTo != null)
        {
            int near = Vector3.Cross(way, direction).Y < 0 ? -1 : 1;
            (m_bush, m_side) = (bush, IsFree(near) ? near : IsFree(-near) ? -near : 0);
        }
        else if (m_side != 0 && !IsFree(m_side)) m_side = 0;
        return m_side == 0 ? direction : Past(m_side);

        Vector3 Past(int side) => Vector3.Normalize(Vector3.Transform(way, Angles.Yaw(side * aside)));
        bool IsFree(int side) => HorseObstacleManager.IsFree(horse, Past(side), way.Length() + Behind);
    }

    /// <summary>Finds the nearest bush that a horse would touch within this distance.</summary>
    Vector3? Find(Vector3 from, Vector3 way, float distance)
    {
        Vector3? nearest = null;
        for (float gone = 0; gone < distance && nearest == null; gone += Cell / 2)
        {
            if (!m_cells.TryGetValue(CellOf(from + way * gone), out var here)) continue;
            for (int i = 0; i < here.Count; i++)
            {
                var to = (here[i] - from) with { Y = 0 };
                float ahead = Vector3.Dot(to, way);
                if (ahead < 0 || ahead >= distance || to.Length() < Radius || (to - way * ahead).Length() >= Passes - 0.1f) continue;
                distance = ahead;
                nearest = here[i];
            }
        }
        return nearest;
    }

    static (int X, int Z) CellOf(Vector3 place) => ((int)MathF.Floor(place.X / Cell), (int)MathF.Floor(place.Z / Cell));
}
