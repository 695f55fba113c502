namespace Engine;

/// <summary>One voice of a running sound. It goes on in time whether or not the mixer has room for it.</summary>
sealed class VoicePlayer
{
    const float Joins = 0.2f;

    Wave m_wave = null!;
    MixVoice? m_slot;
    /// <summary>Seconds until it begins, and seconds into the wave while the mixer has no room for it.</summary>
    double m_wait, m_place;
    bool m_hasBegun;
    float m_volume, m_pitch, m_left, m_right, m_step, m_side, m_bent;
    double m_frame;
    bool m_isPaused, m_jumps;

    public Voice Voice { get; private set; } = null!;
    public bool IsLeaving { get; private set; }
    public bool HasSlot => m_slot != null;
    public bool HasBegun => m_slot?.HasBegun ?? m_hasBegun;
    public bool IsOver => m_slot != null ? m_slot.IsDone : IsLeaving || !Voice.Loops && m_place >= m_wave.Length;
    /// <summary>Seconds into its wave.</summary>
    public double Place => m_slot is not { HasBegun: true } ? m_place : Voice.Loops ? m_slot.Place % m_wave.Length : m_slot.Place;
    /// <summary>Seconds of its wave.</summary>
    public double Length => m_wave.Length;
    /// <summary>How much it matters who hears it.</summary>
    public float Loudness => m_isPaused ? 0 : m_left + m_right;

    public void Start(Voice voice, Wave wave, double wait)
    {
        (Voice, m_wave, m_slot, IsLeaving) = (voice, wave, null, false);
        (m_wait, m_place, m_hasBegun) = (wait + voice.Delay, voice.Phrasing is { } phrasing ? MusicMemory.Begin(phrasing) : 0, false);
        (m_volume, m_pitch) = (voice.Volume.Any(), voice.Pitch.Any());
        (m_side, m_bent) = (voice.Spread * (2 * Dice.Random.NextSingle() - 1), -1);
    }

    /// <summary>Told each frame; what is changed glides.</summary>
    public void Tell(float volume, float bent, float pitch, float side, bool isPaused, bool jumps)
    {
        float gain = volume * m_volume * Glide(bent), angle = (Math.Clamp(side + m_side, -1, 1) + 1) * MathF.PI / 4;
        // Two channels are two sides already.
        (m_left, m_right) = m_wave.Channels == 2 ? (gain, gain) : (gain * MathF.Cos(angle), gain * MathF.Sin(angle));
        (m_step, m_isPaused, m_jumps) = (pitch * m_pitch, isPaused, jumps);
        if (m_slot != null) Tell(m_slot);
    }

    /// <summary>Time goes by unheard.</summary>
    public void Advance(double seconds)
    {
        m_frame = seconds;
        if (m_slot != null || m_isPaused) return;
        double heard = seconds - m_wait;
        m_wait = Math.Max(-heard, 0);
        if (heard <= 0) return;
        m_hasBegun = true;
        m_place += heard * m_step;
        if (Voice.Loops && m_wave.Length > 0) m_place %= m_wave.Length;
    }

    public void Leave(float fadeOut, double wait)
    {
        if (IsLeaving && fadeOut > 0) return;
        IsLeaving = true;
        m_slot?.Leave(Math.Max(Mixer.Block, (int)(fadeOut * Mixer.Rate)), (int)(wait * Mixer.Rate));
    }

    public void Take(MixVoice slot, int batch)
    {
        m_slot = slot;
        Tell(slot);
        // In the middle of a piece the last notes before it still ring.
        float fadeIn = m_hasBegun ? 0 : m_place > 0 ? Math.Max(Voice.FadeIn, Joins) : Voice.FadeIn;
        slot.Start(m_wave, Voice.Loops, m_place, (int)(m_wait * Mixer.Rate), (int)(fadeIn * Mixer.Rate), batch);
    }

    /// <summary>Makes room for louder ones; the slot has to fade before it can be used again.</summary>
    public MixVoice GiveBack()
    {
        var slot = m_slot!;
        if (HasBegun) (m_wait, m_place, m_hasBegun) = (0, Place, true);
        m_slot = null;
        slot.Leave(Mixer.Block, 0);
        return slot;
    }

    public void End()
    {
        m_slot?.Free();
        m_slot = null;
    }

    /// <summary>A short halt must not tear the music.</summary>
    float Glide(float bent)
    {
        if (m_bent < 0 || Voice.Glide <= 0) return m_bent = bent;
        float most = (float)(m_frame / Voice.Glide);
        return m_bent += Math.Clamp(bent - m_bent, -most, most);
    }

    void Tell(MixVoice slot)
    {
        (slot.Left, slot.Right, slot.Pitch, slot.IsPaused) = (m_left, m_right, m_step, m_isPaused);
        if (m_jumps) slot.Jumps = true;
    }
}
