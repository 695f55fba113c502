using Hx.Settings;
using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>
/// Plays music, ambience and sounds. Screens and rides push their music and pop it when they close; the top entry is played.
/// </summary>
sealed partial class AudioManager : SceneSingleton<AudioManager>, ISingletonInitialiser
{
    const string GameplayBus = "SFX/Gameplay";

    public enum VCAType { Music, SFX, Ambience, UI }

    public enum MusicTypes
    {
        None = -1, Silent, Boot, MainHub, Scouting, Befriending, TimeTrials, Rehab, Wardrobe, DressUpCompetition,
        FlagChase, Conversations, BarrelRacing,
        RidingClub, StyleEventRidingClub,
    }

    public enum AmbienceTypes { None = -1, Silent, Boot, MenusOutside, MenusStable, MenusScoutMap, MenusMarket, MenusAbstract, Riding }

    readonly SoundStack<MusicTypes> m_music = new("Music", "MusicSystem");
    readonly SoundStack<AmbienceTypes> m_ambience = new("Ambience", "AmbienceSystem");
    IDisposable? m_silence;

    public Task<bool> Initialise()
    {
        GameManager.OnGameplayStart += Unpause;
        GameManager.OnGameplayReturned += Unpause;
        GameManager.OnGameplayExited += Pause;
        GameManager.OnGamePaused += SetGameplayPaused;
        GameManager.OnReloadGameplay += LeaveRace;
        HxWindow.Shown += OnWindowShown;
        HxWindow.Hidden += OnWindowHidden;
        if (FlowManager.Exists) FlowManager.Instance.OnTransitionCompleted += m_music.PlayFromStack;
        foreach (var type in Enum.GetValues<VCAType>())
            OnVolumeChanged(SettingsManager.RegisterSettingChangeListener(SettingsGroupType.Audio, type, OnVolumeChanged));
        Audio.Set("ConversationMood", "Neutral");
        Audio.Set("BondingIntensity", 2);
        m_music.Start();
        m_ambience.Start();
        return Task.FromResult(true);
    }

    public void PushMusic(MusicTypes musicType) => m_music.Push(musicType);

    /// <summary>Without an update, the old music continues until the next one is pushed or the transition ends.</summary>
    public void PopMusic(MusicTypes musicType, bool updateMusic) => m_music.Pop(musicType, updateMusic);
    public void PushAmbience(AmbienceTypes ambienceType) => m_ambience.Push(ambienceType);
    public void PopAmbience(AmbienceTypes ambienceType) => m_ambience.Pop(ambienceType, true);

    internal IReadOnlyList<MusicTypes> MusicStack => m_music.Entries;
    internal MusicTypes CurrentMusic => m_music.Current;

    /// <summary>Mutes the sounds of the ride while the player is in a menu.</summary>
    public void SetGameplayPaused(bool paused) => Audio.Group(GameplayBus).Muted = paused;
    public static bool IsGameplayPaused => Audio.Group(GameplayBus).Muted;

    protected override void OnDestroy()
    {
        foreach (var type in Enum.GetValues<VCAType>())
            SettingsManager.DeregisterSettingChangeListener(SettingsGroupType.Audio, type, OnVolumeChanged);
        if (FlowManager.Exists) FlowManager.Instance.OnTransitionCompleted -= m_music.PlayFromStack;
        m_ambience.Stop();
        m_music.Stop();
        m_silence?.Dispose();
        base.OnDestroy();
    }

    void OnVolumeChanged(SettingsItem volume) => ApplySetting((VCAType)volume.SettingType!, volume.IntValue);

    void Unpause() => SetGameplayPaused(false);
    void Pause() => SetGameplayPaused(true);

    /// <summary>Removes the music of races, because the next ride pushes its own.</summary>
    internal void LeaveRace()
    {
        Unpause();
        m_music.RemoveAll(static type => type is MusicTypes.TimeTrials or MusicTypes.FlagChase or MusicTypes.BarrelRacing);
    }

    void OnWindowShown(HxWindow window)
    {
        if (window.PlayingMusicType != MusicTypes.None) PushMusic(window.PlayingMusicType);
        if (window.AmbienceType != AmbienceTypes.None) PushAmbience(window.AmbienceType);
    }

    void OnWindowHidden(HxWindow window)
    {
        // A race that was restarted has already removed its music.
        if (m_music.Entries.Contains(window.PlayingMusicType)) PopMusic(window.PlayingMusicType, false);
        if (window.AmbienceType != AmbienceTypes.None) PopAmbience(window.AmbienceType);
    }
}
