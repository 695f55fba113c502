/// <summary>The breath of a horse, the creaking of its saddle, and occasional snorts or whinnies.</summary>
sealed class HorseNoises(GameHorseController horse)
{
    const int HoovesOfStride = 4;
    const float Canter = 5, Idle = 0.5f, Blowing = 0.4f;
    /// <summary>
    /// Seconds between two sounds of the tack. They only follow the strides in a canter; at slower gaits that would sound like a clock.
    /// </summary>
    static readonly MinMax s_tackSoundInterval = new(0.6f, 5);
    /// <summary>In seconds.</summary>
    static readonly MinMax s_callInterval = new(18, 60), s_firstCallDelay = new(8, 25);
    static readonly Vector3 s_head = new(0, 1.7f, 0);

    readonly SoundEvent? m_breath = GameSounds.Find(GameSounds.Breath), m_hardBreath = GameSounds.Find(GameSounds.HardBreath),
        m_leather = GameSounds.Find(GameSounds.Leather), m_jingle = GameSounds.Find(GameSounds.Jingle),
        m_snort = GameSounds.Find(GameSounds.Snort), m_nicker = GameSounds.Find(GameSounds.Nicker),
        m_whinny = GameSounds.Find(GameSounds.Whinny);
    int m_hooves, m_breaths;
    float m_secondsToCall = s_firstCallDelay.Any(), m_secondsToTackSound = s_tackSoundInterval.Any();

    /// <summary>In a canter, a horse breathes once per stride.</summary>
    public void OnStep()
    {
        m_hooves = (m_hooves + 1) % HoovesOfStride;
        if (horse.CurrentSpeed <= Canter) return;
        if (m_hooves == 0) Play(m_hardBreath);
        if (m_hooves == 1 && IsDrawn(0.5f)) Play(m_leather);
        if (m_hooves == 3 && IsDrawn(0.4f)) Play(m_jingle);
    }

    public void Update(float seconds)
    {
        float speed = MathF.Abs(horse.CurrentSpeed);
        if (speed > Canter) return;
        if (horse.AddedMotions is { } bearing && bearing.Breaths != m_breaths)
        {
            m_breaths = bearing.Breaths;
            Play(bearing.Blown > Blowing ? m_hardBreath : m_breath);
        }
        bool stands = speed <= Idle;
        if (!stands && IsOver(ref m_secondsToTackSound, seconds, s_tackSoundInterval)) Play(IsDrawn(0.6f) ? m_leather : m_jingle);
        if (IsOver(ref m_secondsToCall, seconds, s_callInterval))
            Play(!stands || IsDrawn(0.6f) ? m_snort : IsDrawn(0.85f) ? m_nicker : m_whinny);
    }

    void Play(SoundEvent? sound) => Audio.Once(sound, horse.GetCurrentPosition() + s_head);

    static bool IsOver(ref float left, float seconds, MinMax next)
    {
        left -= seconds;
        if (left > 0) return false;
        left = next.Any();
        return true;
    }

    static bool IsDrawn(float chance) => new MinMax(0, 1).Any() < chance;
}
