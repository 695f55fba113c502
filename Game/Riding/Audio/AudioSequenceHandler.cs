using Quorvik.TreeFlowManager;

/// <summary>
/// Plays the sounds of a list one after the other, one for each call of OnNext, with a minimum interval. This game doesn't use it.
/// </summary>
sealed class AudioSequenceHandler : Component, IStateEnterHandler, IStateExitHandler
{
    public enum PlayMode { PlayOnEnabled, PlayOnStateEntered }

    bool m_shouldPlay;
    int m_idx, m_queuedSounds;
    double m_lastPlayedSound = double.MinValue;

    public List<SoundEvent?> Sounds { get; } = [];
    public PlayMode Mode { get; init; }
    public bool LoopOnEnd { get; init; }
    /// <summary>In seconds.</summary>
    public float MinimumTimeBetweenSounds { get; init; }
    public bool QueueSoundsWhenNotPlaying { get; init; }

    internal int Played { get; private set; }

    public void OnNext()
    {
        if (m_shouldPlay || QueueSoundsWhenNotPlaying) m_queuedSounds++;
        PlayQueued();
    }

    public Task OnEnter(FlowContext context)
    {
        if (Mode == PlayMode.PlayOnStateEntered) Begin();
        return Task.CompletedTask;
    }

    public Task OnExit(FlowContext context)
    {
        if (Mode == PlayMode.PlayOnStateEntered) End();
        return Task.CompletedTask;
    }

    protected override void OnEnable()
    {
        if (Mode == PlayMode.PlayOnEnabled) Begin();
    }

    protected override void OnDisable()
    {
        if (Mode == PlayMode.PlayOnEnabled) End();
    }

    protected override void OnDestroy() => End();
    protected override void OnUpdate() => PlayQueued();

    void Begin()
    {
        m_idx = 0;
        m_shouldPlay = true;
    }

    void End()
    {
        m_shouldPlay = false;
        m_idx = m_queuedSounds = 0;
        m_lastPlayedSound = double.MinValue;
    }

    void PlayQueued()
    {
        while (m_shouldPlay && m_queuedSounds > 0 && Clock.Now - m_lastPlayedSound >= MinimumTimeBetweenSounds)
        {
            m_queuedSounds--;
            PlayNext();
        }
    }

    void PlayNext()
    {
        if (m_idx >= Sounds.Count)
        {
            if (!LoopOnEnd || Sounds.Count == 0) return;
            m_idx = 0;
        }
        m_lastPlayedSound = Clock.Now;
        Played++;
        AudioManager.Instance.PlayOneShot(Sounds[m_idx++]);
    }
}
