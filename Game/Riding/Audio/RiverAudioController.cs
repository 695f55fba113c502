using Quorvik.Core.Logging;

/// <summary>Plays the sound of the river at its point nearest to the player.</summary>
sealed class RiverAudioController : Component
{
    const float SAMPLE_DISTANCE_MULTIPLIER = 1.2f, AboveRider = 4;

    Sound? m_instance;
    GameHorseController? m_horseController;
    Vector3 m_lateralOffset;
    bool m_hasTarget;

    public SoundEvent? AudioEvent { get; init; }
    /// <summary>The areas of the navigation mesh that belong to the river.</summary>
    public uint RiverAreaMask { get; init; }
    /// <summary>In metres; used when greater than 0.</summary>
    public float OverrideMinDistance { get; init; }
    public float OverrideMaxDistance { get; init; }

    float MaxSampleDistance => (OverrideMaxDistance > 0 ? OverrideMaxDistance : AudioEvent?.Far ?? 0) * SAMPLE_DISTANCE_MULTIPLIER;

    protected override void OnCreate()
    {
        GameManager.OnGameplayStart += Resume;
        GameManager.OnGameplayReturned += Resume;
        GameManager.OnGameplayExited += Pause;
    }

    protected override void OnEnable()
    {
        if (AudioEvent != null) Begin();
        else Log.Warning(LogID.AUDIO, "RiverAudioEmitter has no audio event assigned.");
    }

    protected override void OnUpdate()
    {
        if (!m_instance || !m_horseController || !GameContext.Exists || GameContext.Instance.Gameplay == null) return;
        var ear = m_horseController.GetCurrentPosition() + new Vector3(0, AboveRider, 0);
        if (!NavMesh.Nearest(ear, MaxSampleDistance, RiverAreaMask, out var river))
        {
            m_hasTarget = false;
            return;
        }
        var way = river - ear - m_lateralOffset;
        float distance = way.Length(), step = m_horseController.CurrentSpeed * Clock.Delta;
        m_lateralOffset += way * (!m_hasTarget || distance == 0 ? 1 : Math.Clamp(step / distance, 0, 1));
        m_hasTarget = true;
        m_instance.Position = ear + m_lateralOffset;
    }

    protected override void OnDisable() => End();

    void Resume()
    {
        m_horseController = MountHorseManager.Instance?.PlayerHorse.HorseController;
        if (!m_instance && IsOn) Begin();
    }

    void Pause()
    {
        m_horseController = null;
        End();
    }

    void Begin()
    {
        m_hasTarget = false;
        if (!AudioManager.Exists) return;
        m_instance = AudioManager.Instance.PlaySound(AudioEvent, Transform.Position);
        if (m_instance == null) return;
        if (OverrideMinDistance > 0) m_instance.Near = OverrideMinDistance;
        if (OverrideMaxDistance > 0) m_instance.Far = OverrideMaxDistance;
    }

    void End()
    {
        m_instance?.Stop();
        m_instance = null;
        m_hasTarget = false;
    }
}
