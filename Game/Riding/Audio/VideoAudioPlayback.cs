using Quorvik.Core;

/// <summary>Plays the sound of a film. While the window is minimised, it stands still like the film.</summary>
sealed class VideoAudioPlayback : Component
{
    Sound? m_eventInstance;
    IDisposable? m_pause;

    public SoundEvent? AudioEvent { get; init; }

    public void Play() => m_eventInstance = AudioManager.Instance.PlaySound(AudioEvent);
    public void Stop() => m_eventInstance?.Stop();

    protected override void OnCreate() => Application.ApplicationPaused += OnApplicationPaused;

    protected override void OnDestroy()
    {
        m_pause?.Dispose();
        Stop();
    }

    /// <summary>Nothing is heard from a minimised window, so all sounds can be halted.</summary>
    void OnApplicationPaused(bool paused)
    {
        m_pause?.Dispose();
        m_pause = paused && m_eventInstance ? Audio.Hush() : null;
    }
}
