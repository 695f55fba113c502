/// <summary>
/// Mist along the closed borders near the player, so that the player sees where the horse will stop. On the map, clouds cover the same
/// regions.
/// </summary>
sealed class BorderMist : Component
{
    /// <summary>The distance at which mist appears, in metres.</summary>
    const float Reach = 110;
    /// <summary>The length of border that one wisp covers, in metres.</summary>
    const float WispLength = 1.6f;
    const float LifeSeconds = 14, Pause = 0.5f;
    const int Most = 260;

    static readonly Colour s_none = Colour.White with { A = 0 };

    readonly ParticleEffect m_mist = new()
    {
        Materials = { new("Valley/Mist") { ["_Reach"] = Reach } }, InWorld = true, Loops = true, Emitting = false, Rate = 0, Most = Most,
        Life = new(LifeSeconds * 0.8f, LifeSeconds * 1.2f), Shape = new(EmitKind.Box, new(2.5f, 0, 2.5f)), Speed = new(0.05f, 0.2f),
        Size = new(8, 12), Turned = true, ColourA = Colour.White with { A = 0.4f }, ColourB = Colour.White with { A = 0.28f },
        ColourOverLife = new((0, s_none), (0.3f, Colour.White), (0.7f, Colour.White), (1, s_none)),
        CastsShadow = false,
    };
    readonly List<BorderWall> m_near = [];
    float m_due, m_along;
    double m_nextSearch;

    /// <summary>Returns whether a border is closed at the moment.</summary>
    public required Func<BorderWall, bool> IsClosed { get; init; }

    protected override void OnCreate() => Owner.Add(m_mist);

    protected override void OnUpdate()
    {
        if (Clock.Time >= m_nextSearch)
        {
            m_nextSearch = Clock.Time + Pause;
            FindNear();
        }
        float length = 0;
        foreach (var wall in m_near) length += Vector3.Distance(wall.From, wall.To);
        m_due = MathF.Min(m_due + length / WispLength / LifeSeconds * Clock.Delta, Most);
        for (; m_due >= 1 && m_near.Count > 0; m_due--)
        {
            // Spread evenly over the whole length: with random places there would be gaps and thick white spots.
            m_along = (m_along + 0.618034f) % 1;
            m_mist.Emit(1, PlaceAt(m_along * length));
        }
    }

    /// <summary>Returns the place so many metres along the near borders.</summary>
    Vector3 PlaceAt(float metres)
    {
        foreach (var wall in m_near)
        {
            float length = Vector3.Distance(wall.From, wall.To);
            if (metres < length) return Vector3.Lerp(wall.From, wall.To, metres / length);
            metres -= length;
        }
        return m_near[^1].To;
    }

    void FindNear()
    {
        m_near.Clear();
        if (PlayerUtils.GetCurrentPosition() is not { } place) return;
        foreach (var wall in ValleyMap.Current.Borders)
            if (Vector3.DistanceSquared(wall.From, place) < Reach * Reach && IsClosed(wall)) m_near.Add(wall);
    }
}
