using Quorvik.Core.Logging;

/// Single sounds, and how loud all of them are.
sealed partial class AudioManager
{
    /// <summary>The sounds of buttons that are not like all others.</summary>
    static readonly SuperButtonSettings[] s_superButtons = [new(ButtonLook.Main, UiSounds.CallPressed, UiSounds.CallReleased)];

    /// <summary>The press and the release of one type of button.</summary>
    readonly record struct SuperButtonSettings(int Type, string OnButtonPressedAudio, string OnButtonReleasedAudio);

    /// <summary>Plays and forgets: `PlayOneShot(hoof, place, ("Surface", "Dirt"))`.</summary>
    public void PlayOneShot(SoundEvent? sound, Vector3? position = null, params ReadOnlySpan<SoundValue> parameters) =>
        Audio.Once(sound, position, parameters);

    /// <summary>A sound that the caller moves and stops; null when there is none.</summary>
    public Sound? PlaySound(SoundEvent? source, Vector3? position = null, params ReadOnlySpan<SoundValue> parameters)
    {
        var sound = Sound.New(source);
        if (sound == null) return null;
        sound.Position = position;
        foreach (var (name, number, label) in parameters)
            if (label == null) sound.Set(name, number);
            else sound.Set(name, label);
        sound.Play();
        return sound;
    }

    /// <summary>As its type sounds, unless the button has a sound of its own.</summary>
    public static void PlayOnButtonPressedAudio(int superButtonType, string? own = null) =>
        UiSounds.Play(own ?? SoundsOf(superButtonType).OnButtonPressedAudio);

    public static void PlayOnButtonReleasedAudio(int superButtonType, string? own = null) =>
        UiSounds.Play(own ?? SoundsOf(superButtonType).OnButtonReleasedAudio);

    /// <summary>From 0 to 1, evenly to the ear: half the way is 12 dB less.</summary>
    public void SetVolume(VCAType vcaType, float volume)
    {
        float share = Math.Clamp(volume, 0, 1);
        Group(vcaType).Volume = share * share;
        Log.Info(LogID.AUDIO, "Volume changed to {0} for {1}", volume, vcaType);
    }

    public void SetMute(VCAType vcaType, bool mute)
    {
        Group(vcaType).Muted = mute;
        Log.Info(LogID.AUDIO, "Mute set to {0} for {1}", mute, vcaType);
    }

    /// <summary>Films are heard while all else is silent; they are as loud as music.</summary>
    public const string FilmGroup = "Music/Film";

    public bool IsSilent => m_silence != null;

    /// <summary>For films that bring their own sound; all that was heard waits.</summary>
    public void SetMuteAll(bool mute)
    {
        if (mute) m_silence ??= Audio.Hush(FilmGroup);
        else
        {
            m_silence?.Dispose();
            m_silence = null;
        }
    }

    /// <summary>In percent, as the settings show it; not what the player has chosen since.</summary>
    public int GetDefaultAudioSetting(VCAType vcaType) => 100;

    /// <summary>A slider of the settings was moved; at 0 it is silent.</summary>
    public void ApplySetting(VCAType vcaType, int percent)
    {
        SetVolume(vcaType, Math.Max(percent, 0) / 100f);
        SetMute(vcaType, percent <= 0);
    }

    static SoundGroup Group(VCAType vcaType) => Audio.Group(vcaType.ToString());

    static SuperButtonSettings SoundsOf(int superButtonType)
    {
        foreach (var settings in s_superButtons)
            if (settings.Type == superButtonType) return settings;
        return new(superButtonType, UiSounds.ButtonPressed, UiSounds.ButtonReleased);
    }
}
