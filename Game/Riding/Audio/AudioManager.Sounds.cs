using Quorvik.Core.Logging;

/// <summary>Single sounds and volumes.</summary>
sealed partial class AudioManager
{
    /// <summary>Types of buttons with their own sounds.</summary>
    static readonly SuperButtonSettings[] s_superButtons = [new(ButtonLook.Main, UiSounds.CallPressed, UiSounds.CallReleased)];

    /// <summary>The sounds for pressing and releasing a type of button.</summary>
    readonly record struct SuperButtonSettings(int Type, string OnButtonPressedAudio, string OnButtonReleasedAudio);

    /// <summary>Plays a sound that needs no further control: `PlayOneShot(hoof, place, ("Surface", "Dirt"))`.</summary>
    public void PlayOneShot(SoundEvent? sound, Vector3? position = null, params ReadOnlySpan<SoundValue> parameters) =>
        Audio.Once(sound, position, parameters);

    /// <summary>Returns a sound that the caller can move and must stop; null when it doesn't exist.</summary>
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

    /// <summary>Plays the sound for the type of button, unless the button has its own.</summary>
    public static void PlayOnButtonPressedAudio(int superButtonType, string? own = null) =>
        UiSounds.Play(own ?? SoundsOf(superButtonType).OnButtonPressedAudio);

    public static void PlayOnButtonReleasedAudio(int superButtonType, string? own = null) =>
        UiSounds.Play(own ?? SoundsOf(superButtonType).OnButtonReleasedAudio);

    /// <summary>From 0 to 1.</summary>
    public void SetVolume(VCAType vcaType, float volume)
    {
        Group(vcaType).Volume = Math.Clamp(volume, 0, 1);
        Log.Info(LogID.AUDIO, "Volume changed to {0} for {1}", volume, vcaType);
    }

    public void SetMute(VCAType vcaType, bool mute)
    {
        Group(vcaType).Muted = mute;
        Log.Info(LogID.AUDIO, "Mute set to {0} for {1}", mute, vcaType);
    }

    /// <summary>The group for films, which stays audible while everything else is muted. It uses the volume of the music.</summary>
    public const string FilmGroup = "Music/Film";

    public bool IsSilent => m_silence != null;

    /// <summary>Mutes everything except films.</summary>
    public void SetMuteAll(bool mute)
    {
        if (mute) m_silence ??= Audio.Hush(FilmGroup);
        else
        {
            m_silence?.Dispose();
            m_silence = null;
        }
    }

    /// <summary>The default in per cent, not the player's setting.</summary>
    public int GetDefaultAudioSetting(VCAType vcaType) => 100;

    /// <summary>Applies a value of the settings; 0 mutes the group.</summary>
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
