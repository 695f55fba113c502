/// <summary>What the player has chosen for this machine; it is kept, and counts from the start of the game.</summary>
static class PlayerSettings
{
    const string FullScreenPref = "settings.advanced.full_screen.Int";

    /// <summary>In percent.</summary>
    public static int GetVolume(AudioManager.VCAType type) => Prefs.Get(KeyOf(type), AudioManager.Instance.GetDefaultAudioSetting(type));

    public static void SetVolume(AudioManager.VCAType type, int percent)
    {
        Prefs.Set(KeyOf(type), percent);
        AudioManager.Instance.ApplySetting(type, percent);
    }

    public static WindowMode WindowMode
    {
        get => Display.Mode;
        set
        {
            Display.Mode = value;
            Prefs.Set(FullScreenPref, value == WindowMode.Full ? 1 : 0);
        }
    }

    public static void ApplyVolumes()
    {
        foreach (var type in Enum.GetValues<AudioManager.VCAType>()) AudioManager.Instance.ApplySetting(type, GetVolume(type));
    }

    public static void ApplyWindow() => Display.Mode = Prefs.Get(FullScreenPref, 0) > 0 ? WindowMode.Full : WindowMode.Window;

    static string KeyOf(AudioManager.VCAType type) => type switch
    {
        AudioManager.VCAType.Music => "settings.audio.music.Int",
        AudioManager.VCAType.SFX => "settings.audio.sfx.Int",
        AudioManager.VCAType.Ambience => "settings.audio.ambience.Int",
        _ => "settings.audio.ui.Int",
    };
}
