/// <summary>The body of a barrel that falls over when it is knocked, and rolls away from the horse until it stops.</summary>
sealed class RollingBarrel : Component
{
    const float TipSeconds = 0.4f, RollSeconds = 2.4f, RollSpeed = 4.5f;

    float m_time = float.MaxValue;
    Vector3 m_foot, m_away;

    public float Radius { get; init; } = 0.3f;
    public required float Height { get; init; }
    /// <summary>The object that is turned; its origin is the centre of the barrel.</summary>
    public required Transform Body { get; init; }

    public void StandUp()
    {
        m_time = float.MaxValue;
        Body.LocalPosition = new(0, Height / 2, 0);
        Body.LocalRotation = Quaternion.Identity;
    }

    public void KnockFrom(Vector3 horse)
    {
        m_foot = Transform.Position;
        var away = (m_foot - horse) with { Y = 0 };
        m_away = away == default ? Transform.Forward : Vector3.Normalize(away);
        m_time = 0;
    }

    protected override void OnUpdate()
    {
        if (m_time > RollSeconds) return;
        m_time += Clock.Delta;
        // Falling accelerates, rolling slows down.
        float tipped = MathF.Min(m_time / TipSeconds, 1), left = 1 - MathF.Min(m_time / RollSeconds, 1);
        float way = RollSpeed * RollSeconds / 2 * (1 - left * left);
        var side = Vector3.Cross(Vector3.UnitY, m_away);
        var tip = Quaternion.CreateFromAxisAngle(-m_away, tipped * tipped * MathF.PI / 2);
        // The barrel turns over its lower edge.
        var edge = side * Radius;
        var place = m_foot + edge + Vector3.Transform(Vector3.UnitY * (Height / 2) - edge, tip) + m_away * way;
        place.Y += Ground.Below(place with { Y = m_foot.Y + 2 }).Y - m_foot.Y;
        float roll = tipped < 1 ? 0 : (way - RollSpeed * TipSeconds) / Radius;
        Body.Place(place, Quaternion.CreateFromAxisAngle(side, roll) * tip);
    }
}
