using Quorvik.Core.Logging;

/// <summary>How a placed sound is heard.</summary>
enum EmitterMode { Spatialized, NonSpatializedLoop, ProximityOneShot }

/// <summary>A sound that belongs to a place: it begins when the player comes near and ends when he leaves.</summary>
sealed class EnvironmentalAudioEmitter : ProximityToggleableBase
{
    Sound? m_instance, m_spare;
    float m_computedRadius, m_cooldownTimer;

    public EmitterMode Mode { get; init; }
    public SoundEvent? AudioEvent { get; init; }
    public string ParameterName { get; init; } = "";
    public float ParameterValue { get; set; }
    public float ProximityRadius { get; init; } = 10;
    /// <summary>Seconds after which a single sound may be heard again.</summary>
    public float Cooldown { get; init; } = 300;
    /// <summary>In metres, when above 0.</summary>
    public float OverrideMinDistance { get; init; }
    public float OverrideMaxDistance { get; init; }
    public float SafetyCapDistance { get; init; } = 1000;
    public float ProximityBufferMultiplier { get; init; } = 1.2f;

    public override float Radius => m_computedRadius;

    /// <summary>Also changes what is being heard.</summary>
    public void SetAudioPropertyValue(int value)
    {
        ParameterValue = value;
        if (m_instance && ParameterName != "") m_instance.Set(ParameterName, value);
    }

    protected override void OnCreate()
    {
        m_computedRadius = ComputeRadius();
        GameManager.OnGameplayStart += ResumeIfNear;
        GameManager.OnGameplayReturned += ResumeIfNear;
        GameManager.OnGameplayExited += Pause;
        base.OnCreate();
    }

    protected override void Init() => m_spare = Sound.New(AudioEvent);

    protected override void Resume()
    {
        if (!IsOn || !AudioManager.Exists) return;
        if (Mode == EmitterMode.ProximityOneShot)
        {
            if (m_cooldownTimer > 0) return;
            m_cooldownTimer = Cooldown;
            Start();
        }
        else if (!m_instance) m_instance = Start();
    }

    protected override void Pause()
    {
        if (Mode == EmitterMode.ProximityOneShot) return;
        m_instance?.Stop();
        m_instance = null;
    }

    protected override void OnUpdate()
    {
        if (m_cooldownTimer > 0) m_cooldownTimer -= Clock.Delta;
        if (Mode == EmitterMode.Spatialized && m_instance != null) m_instance.Position = Transform.Position;
    }

    /// <summary>A ride that begins far away must not use up what is heard only now and then.</summary>
    void ResumeIfNear()
    {
        if (IsNear == true) Resume();
    }

    Sound? Start()
    {
        // Riders pass many of these; only one that still fades needs a second sound.
        var sound = m_spare = m_spare?.Rewind() == true ? m_spare : Sound.New(AudioEvent);
        if (sound == null) return null;
        sound.Position = Mode == EmitterMode.NonSpatializedLoop ? null : Transform.Position;
        if (ParameterName != "") sound.Set(ParameterName, ParameterValue);
        sound.Play();
        if (OverrideMinDistance > 0) sound.Near = OverrideMinDistance;
        if (OverrideMaxDistance > 0) sound.Far = OverrideMaxDistance;
        return sound;
    }

    float ComputeRadius()
    {
        if (Mode != EmitterMode.Spatialized) return ProximityRadius;
        if (AudioEvent == null)
        {
            Log.Warning(LogID.AUDIO, "EnvironmentalAudioEmitter (Spatialized) has no audio event assigned.");
            return 0;
        }
        if (AudioEvent.Far <= 0) return 0;
        return (OverrideMaxDistance > 0 ? OverrideMaxDistance : MathF.Min(AudioEvent.Far, SafetyCapDistance)) * ProximityBufferMultiplier;
    }
}
