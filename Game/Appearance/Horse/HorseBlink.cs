/// <summary>Closes the eyes every few seconds, quickly down and more slowly up, sometimes twice in a row.</summary>
sealed class HorseBlink(PropertySet coat) : Component
{
    const float Down = 0.09f, Shut = 0.05f, Up = 0.20f;
    static readonly NameId s_blink = "_Blink";

    Animator? m_animator;
    Random m_chance = null!;
    /// <summary>Time in seconds since the lids began to close; negative before that.</summary>
    float m_time;
    /// <summary>Follows Lids with a short delay.</summary>
    float m_lids;

    /// <summary>How far the lids are closed between two blinks; half for a dozing horse.</summary>
    public float Lids { get; set; }

    protected override void OnStart()
    {
        m_animator = Owner.Get<Animator>();
        m_chance = new(Id);
        m_time = -Rest();
    }

    protected override void OnUpdate()
    {
        float seconds = m_animator?.TimeKind == TimeKind.Real ? Clock.RealDelta : Clock.Delta;
        m_time += seconds;
        if (m_time < 0 && m_lids == Lids) return;
        m_lids += Math.Clamp(Lids - m_lids, -seconds * 1.5f, seconds * 1.5f);
        coat[s_blink] = Math.Clamp(MathF.Max(m_lids, MathF.Min(m_time / Down, (Down + Shut + Up - m_time) / Up)), 0, 1);
        if (m_time > Down + Shut + Up) m_time = m_chance.Next(6) == 0 ? -0.15f : -Rest();
    }

    float Rest() => 2.5f + 4 * m_chance.NextSingle();
}
