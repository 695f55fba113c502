/// <summary>A horse breathes, its saddle creaks, and when it stands it may have something to say.</summary>
sealed class HorseNoises(GameHorseController horse)
{
    const int HoovesOfStride = 4;
    const float Canter = 5, Idle = 0.5f, Blowing = 0.4f;
    static readonly Vector3 s_head = new(0, 1.7f, 0);

    readonly SoundEvent? m_breath = GameSounds.Find(GameSounds.Breath), m_hardBreath = GameSounds.Find(GameSounds.HardBreath),
        m_leather = GameSounds.Find(GameSounds.Leather), m_jingle = GameSounds.Find(GameSounds.Jingle),
        m_snort = GameSounds.Find(GameSounds.Snort), m_nicker = GameSounds.Find(GameSounds.Nicker),
        m_whinny = GameSounds.Find(GameSounds.Whinny);
    int m_hooves, m_breaths;
    float m_untilWord = new MinMax(8, 25).Any();

    /// <summary>In a canter the belly swings with the stride, and with it the breath.</summary>
    public void OnStep()
    {
        m_hooves = (m_hooves + 1) % HoovesOfStride;
        if (m_hooves == 0 && horse.CurrentSpeed > Canter) Say(m_hardBreath);
        if (m_hooves == 1 && Happens(0.5f)) Say(m_leather);
        if (m_hooves == 3 && Happens(0.4f)) Say(m_jingle);
    }

    public void Update(float seconds)
    {
        float speed = MathF.Abs(horse.CurrentSpeed);
        if (speed > Canter) return;
        if (horse.Bearing is { } bearing && bearing.Breaths != m_breaths)
        {
            m_breaths = bearing.Breaths;
            Say(bearing.Blown > Blowing ? m_hardBreath : m_breath);
        }
        if (speed > Idle) return;
        m_untilWord -= seconds;
        if (m_untilWord > 0) return;
        m_untilWord = new MinMax(18, 60).Any();
        Say(Happens(0.6f) ? m_snort : Happens(0.85f) ? m_nicker : m_whinny);
    }

    void Say(SoundEvent? sound) => Audio.Once(sound, horse.GetCurrentPosition() + s_head);
    static bool Happens(float chance) => new MinMax(0, 1).Any() < chance;
}
