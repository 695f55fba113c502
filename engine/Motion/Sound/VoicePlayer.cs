namespace Engine;

/// <summary>One voice of a playing sound. Its time passes even while the mixer has no free place for it.</summary>
sealed class VoicePlayer
{
    const float LateFadeIn = 0.2f;
    const double SecondsToSettle = 2;

    Wave m_wave = null!;
    MixVoice? m_slot;
    /// <summary>Seconds until it begins.</summary>
    double m_wait;
    /// <summary>The time of the SoundDesk at which it begins.</summary>
    double m_begins;
    /// <summary>Its position in the wave while the mixer has no place for it.</summary>
    double m_place;
    bool m_hasBegun;
    float m_volume, m_pitch, m_left, m_right, m_step, m_side, m_bent;
    double m_frame;
    bool m_isPaused, m_jumps;

    public Voice Voice { get; private set; } = null!;
    public bool IsLeaving { get; private set; }
    public bool HasSlot => m_slot != null;
    public bool HasBegun => m_slot?.HasBegun ?? m_hasBegun;
    public bool IsOver => m_slot != null ? m_slot.IsDone : IsLeaving || !Voice.Loops && m_place >= m_wave.Length;
    /// <summary>
    /// False for music that has just begun. If it changes again, its screen was only passed on the way to another one, so it ends at once
    /// and isn't remembered.
    /// </summary>
    public bool HasSettled => SoundDesk.Now - m_begins > SecondsToSettle;
    /// <summary>The position in its wave, in seconds.</summary>
    public double Place => m_slot is not { HasBegun: true } ? m_place : Voice.Loops ? m_slot.Place % m_wave.Length : m_slot.Place;
    /// <summary>The length of its wave, in seconds.</summary>
    public double Length => m_wave.Length;
    /// <summary>The loudest voices get a place in the mixer.</summary>
    public float Loudness => m_isPaused ? 0 : m_left + m_right;

    public void Start(Voice voice, Wave wave, double wait)
    {
        (Voice, m_wave, m_slot, IsLeaving) = (voice, wave, null, false);
        (m_wait, m_place, m_hasBegun) = (wait + voice.Delay, voice.Phrasing is { } phrasing ? MusicMemory.Begin(phrasing) : 0, false);
        m_begins = SoundDesk.Now + m_wait;
        (m_volume, m_pitch) = (voice.Volume.Any(), voice.Pitch.Any());
        (m_side, m_bent) = (voice.Spread * (2 * Dice.Random.NextSingle() - 1), -1);
    }

    /// <summary>
    /// Called every frame with the current volume, pitch and direction. bent is the volume according to the sound's values.
    /// </summary>
    public void Update(float volume, float bent, float pitch, float side, bool isPaused, bool jumps)
    {
        float gain = volume * m_volume * Glide(bent), angle = (Math.Clamp(side + m_side, -1, 1) + 1) * MathF.PI / 4;
        // A stereo wave has its own left and right side.
        (m_left, m_right) = m_wave.Channels == 2 ? (gain, gain) : (gain * MathF.Cos(angle), gain * MathF.Sin(angle));
        (m_step, m_isPaused, m_jumps) = (pitch * m_pitch, isPaused, jumps);
        if (m_slot != null) CopyTo(m_slot);
    }

    /// <summary>Advances the position while the mixer has no place for the voice.</summary>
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

    public void Attach(MixVoice slot, int batch)
    {
        m_slot = slot;
        CopyTo(slot);
        // Music that begins in the middle fades in, because the notes before that point would still be heard.
        float fadeIn = m_hasBegun ? 0 : m_place > 0 ? Math.Max(Voice.FadeIn, LateFadeIn) : Voice.FadeIn;
        slot.Start(m_wave, Voice.Loops, m_place, (int)(m_wait * Mixer.Rate), (int)(fadeIn * Mixer.Rate), batch);
    }

    /// <summary>Gives up the place in the mixer to a louder voice. The returned place has to fade out before it is used again.</summary>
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

    /// <summary>Limits how fast the values change the volume, so that music isn't interrupted when the horse stops briefly.</summary>
    float Glide(float bent)
    {
        if (m_bent < 0 || Voice.Glide <= 0) return m_bent = bent;
        float most = (float)(m_frame / Voice.Glide);
        return m_bent += Math.Clamp(bent - m_bent, -most, most);
    }

    void CopyTo(MixVoice slot)
    {
        (slot.Left, slot.Right, slot.Pitch, slot.IsPaused) = (m_left, m_right, m_step, m_isPaused);
        if (m_jumps) slot.Jumps = true;
    }
}
