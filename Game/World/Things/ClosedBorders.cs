/// <summary>
/// Invisible walls along the borders of locked regions, at which horses turn as at deep water. If the player is already inside a locked
/// region when the game is loaded, the walls are open so that the player can leave.
/// </summary>
using Hx.AI;

sealed class ClosedBorders : Component
{
    const float Height = 16, Thickness = 0.5f, SecondsBetweenLooks = 1;
    /// <summary>In metres.</summary>
    const float RopePiece = 3;
    /// <summary>In metres. Near a border, a horse that pushes against it may seem to be on the other side.</summary>
    const float LeastFromBorder = 5;

    readonly List<(uint Locations, SceneObject Walls)> m_borders = [];
    readonly ValleyMap m_map;
    bool m_isInside;

    ClosedBorders(ValleyMap map) => m_map = map;

    public static SceneObject Build(ValleyMap map)
    {
        var borders = new ClosedBorders(map);
        foreach (var border in map.Borders.GroupBy(wall => wall.Locations))
            borders.m_borders.Add((border.Key, new("Border") { border.Select(Wall) }));
        return new("Closed borders")
        {
            borders, borders.m_borders.Select(border => border.Walls),
            new SceneObject("Mist") { new BorderMist { IsClosed = borders.IsClosed } },
        };
    }

    /// <summary>
    /// Returns the closed region into which a straight line leads; null if the line crosses neither a closed border nor a closed gate.
    /// </summary>
    public static LocationDef? FindClosedRegion(Vector3 from, Vector3 to)
    {
        if (!ZoneManager.Exists) return null;
        var unlocks = UnlocksManager.Instance;
        uint open = unlocks.UnlockedLocationsMask;
        foreach (var wall in ValleyMap.Current.Borders)
            if ((wall.Locations & open) != 0 && (wall.Locations & ~open) != 0 && Crosses(from, to, wall.From, wall.To))
                return unlocks.GetLocationDef(ZoneManager.Instance.GetLocationID(new(wall.Locations & ~open)) ?? "");
        // Gates can be some metres in front of the border. The sign beside them counts, too.
        foreach (var gate in ValleyMap.Current.Closures)
        {
            // The story opens the rockfall, behind which is no region.
            if (gate.Location == Barrier.Rockfall) continue;
            var side = Vector3.Transform(2 * Barrier.Hinge, Angles.Yaw(gate.Heading));
            if (!unlocks.IsLocationUnlocked(gate.Location) && Crosses(from, to, gate.Position + side, gate.Position - side))
                return unlocks.GetLocationDef(gate.Location);
        }
        return null;
    }

    /// <summary>Whether two lines cross, seen from above.</summary>
    static bool Crosses(Vector3 from, Vector3 to, Vector3 left, Vector3 right) =>
        IsBetween(from, to, left, right) && IsBetween(left, right, from, to);

    /// <summary>Whether the straight line through the first two points passes between the other two.</summary>
    static bool IsBetween(Vector3 from, Vector3 to, Vector3 left, Vector3 right)
    {
        var normal = new Vector3(to.Z - from.Z, 0, from.X - to.X);
        return Vector3.Dot(left - from, normal) > 0 != Vector3.Dot(right - from, normal) > 0;
    }

    /// <summary>Builds a wall. It is slightly longer than its segment, so that there are no gaps at corners.</summary>
    static SceneObject Wall(BorderWall wall)
    {
        var way = (wall.To - wall.From) with { Y = 0 };
        var middle = (wall.From + wall.To) / 2;
        return new("Wall", middle, Angles.Yaw(Angles.Heading(way)), SolidLayers.Invisible)
        {
            new BoxCollider { Size = new(Thickness, Height, way.Length() + Thickness) },
            wall.Rope is { } height ? Rope(way.Length(), height - middle.Y) : [],
        };
    }

    /// <summary>Builds a rope with floats, which marks the border in the water.</summary>
    static IEnumerable<SceneObject> Rope(float length, float height)
    {
        int pieces = Math.Max((int)MathF.Round(length / RopePiece), 1);
        for (int i = 0; i < pieces; i++)
        {
            var rope = Props.Build("FloatRope");
            rope.Transform.LocalPosition = new(0, height, ((i + 0.5f) / pieces - 0.5f) * length);
            rope.Transform.LocalScale = new(length / pieces / RopePiece);
            yield return rope;
        }
    }

    protected override void OnStart() => Run(async stop =>
    {
        // Waits for the zones, which are loaded after the valley. Some levels have none.
        await Loop.Until(static () => ZoneManager.Exists, stop);
        while (true)
        {
            Refresh();
            await Loop.Delay(SecondsBetweenLooks, TimeKind.Game, stop);
        }
    });

    bool IsClosed(BorderWall wall)
    {
        foreach (var (locations, walls) in m_borders)
            if (locations == wall.Locations) return walls.Active;
        return false;
    }

    void Refresh()
    {
        uint open = UnlocksManager.Instance.UnlockedLocationsMask;
        if (PlayerUtils.GetCurrentPosition() is { } place) m_isInside = IsClosed(place, open) && (m_isInside || IsFarFromBorders(place));
        foreach (var (locations, walls) in m_borders) walls.Active = !m_isInside && (locations & open) != 0 && (locations & ~open) != 0;
    }

    static bool IsClosed(Vector3 place, uint open) => (ZoneManager.Instance.GetZoneDataAtPosition(place).ZoneId.ZoneMask & open) == 0;

    bool IsFarFromBorders(Vector3 place)
    {
        foreach (var wall in m_map.Borders)
            if (Vector3.Distance(WaypointNavigationSystem.GetClosestPointOnLineSegment(place, wall.From, wall.To), place) < LeastFromBorder)
                return false;
        return true;
    }
}
