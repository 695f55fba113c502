/// <summary>The sounds of the search for the favourite spot.</summary>
sealed partial class HorseCareMinigameFavouritePat
{
    const string SCRATCHING_MUSIC_INTENSITY_PARAM = "BondingIntensity";
    const int SCRATCHING_MUSIC_INTENSITY_PARAM_COOL = 0, SCRATCHING_MUSIC_INTENSITY_PARAM_HOT = 1,
        SCRATCHING_MUSIC_INTENSITY_PARAM_SWEET_SPOT = 2;

    static readonly NameId s_intensity = SCRATCHING_MUSIC_INTENSITY_PARAM;

    Sound? m_scratchingSFXInstance;
    float m_bondingIntensityParamValue;

    /// <summary>
    /// Starts the scratching sound if it isn't playing. The screen's music reacts to the hand, so a second one must not start.
    /// </summary>
    public void PlayScritchingAudio()
    {
        if (m_scratchingSFXInstance is not { State: SoundState.New or SoundState.Starting or SoundState.Playing })
        {
            m_scratchingSFXInstance?.Stop(fade: false);
            m_scratchingSFXInstance = Sound.New(GameSounds.Find(GameSounds.Scratching));
            m_scratchingSFXInstance?.Play();
        }
        Audio.Set(s_intensity, m_bondingIntensityParamValue);
    }

    void StopScritchingAudio()
    {
        m_scratchingSFXInstance?.Stop();
        Audio.Set(s_intensity, SCRATCHING_MUSIC_INTENSITY_PARAM_SWEET_SPOT);
    }

    void PlayState(PatProximityState state)
    {
        m_bondingIntensityParamValue = state switch
        {
            PatProximityState.SweetSpot => SCRATCHING_MUSIC_INTENSITY_PARAM_SWEET_SPOT,
            PatProximityState.Hot => SCRATCHING_MUSIC_INTENSITY_PARAM_HOT,
            _ => SCRATCHING_MUSIC_INTENSITY_PARAM_COOL,
        };
        string? sound = state switch
        {
            PatProximityState.SweetSpot => GameSounds.SweetSpot,
            PatProximityState.Hot => GameSounds.HotPat,
            PatProximityState.Warm => GameSounds.WarmPat,
            _ => null,
        };
        if (sound != null) HorseCareMinigameManager.PlaySound(sound);
    }
}
