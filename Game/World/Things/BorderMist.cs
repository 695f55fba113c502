/// <summary>
/// Mist along the closed borders near the player, so that the player sees where the horse will stop. On the map, clouds cover the same
/// regions.
/// </summary>
sealed class BorderMist : Component
{
    /// <summary>In metres: how far away mist appears, and the length of border that one puff covers.</summary>
    const float Reach = 75, PuffLength = 1.5f;
    const float LifeSeconds = 7, Pause = 0.5f;
    const int Most = 320;

    static readonly Colour s_none = Colour.White with { A = 0 };

    readonly ParticleEffect m_mist = new()
    {
        InWorld = true, Loops = true, Emitting = false, Rate = 0, Most = Most, Life = new(LifeSeconds * 0.8f, LifeSeconds * 1.2f),
        Shape = new(EmitKind.Box, new(1.5f, 1.2f, 1.5f)), Speed = new(0.05f, 0.25f), Size = new(3.2f, 5.2f), Turned = true,
        ColourA = Colour.Hex(0xF4F6F8, 0.5f), ColourB = Colour.Hex(0xE6EBF0, 0.38f), CastsShadow = false,
        ColourOverLife = new((0, s_none), (0.3f, Colour.White), (0.65f, Colour.White), (1, s_none)),
    };
    readonly List<BorderWall> m_near = [];
    float m_due;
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
        m_due = MathF.Min(m_due + length / PuffLength / LifeSeconds * Clock.Delta, Most);
        for (; m_due >= 1 && m_near.Count > 0; m_due--)
        {
            var wall = m_near[Dice.Random.Next(m_near.Count)];
            m_mist.Emit(1, Vector3.Lerp(wall.From, wall.To, Dice.Random.NextSingle()) + Vector3.UnitY);
        }
    }

    void FindNear()
    {
        m_near.Clear();
        if (PlayerUtils.GetCurrentPosition() is not { } place) return;
        foreach (var wall in ValleyMap.Current.Borders)
            if (Vector3.DistanceSquared(wall.From, place) < Reach * Reach && IsClosed(wall)) m_near.Add(wall);
    }
}
