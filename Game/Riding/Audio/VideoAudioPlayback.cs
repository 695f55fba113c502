/// <summary>Plays the sound of a film.</summary>
sealed class VideoAudioPlayback : Component
{
    Sound? m_eventInstance;

    public SoundEvent? AudioEvent { get; init; }

    public void Play() => m_eventInstance = AudioManager.Instance.PlaySound(AudioEvent);
    public void Stop() => m_eventInstance?.Stop();
    protected override void OnDestroy() => Stop();
}
