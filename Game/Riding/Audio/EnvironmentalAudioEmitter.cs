using Quorvik.Core.Logging;

/// <summary>How a sound in the valley is played.</summary>
enum EmitterMode { Spatialized, NonSpatializedLoop, ProximityOneShot }

/// <summary>A sound at a fixed place, which plays while the player is near.</summary>
sealed class EnvironmentalAudioEmitter : ProximityToggleableBase
{
    Sound? m_instance, m_spare;
    float m_computedRadius, m_cooldownTimer;

    public EmitterMode Mode { get; init; }
    public SoundEvent? AudioEvent { get; init; }
    public string ParameterName { get; init; } = "";
    public float ParameterValue { get; set; }
    public float ProximityRadius { get; init; } = 10;
    /// <summary>Seconds until a single sound can be played again.</summary>
    public float Cooldown { get; init; } = 300;
    /// <summary>In metres; used when greater than 0.</summary>
    public float OverrideMinDistance { get; init; }
    public float OverrideMaxDistance { get; init; }
    public float SafetyCapDistance { get; init; } = 1000;
    public float ProximityBufferMultiplier { get; init; } = 1.2f;

    public override float Radius => m_computedRadius;

    /// <summary>Also changes the sound that is currently playing.</summary>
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

    /// <summary>A distant sound must not start, because that would also start its cooldown.</summary>
    void ResumeIfNear()
    {
        if (IsNear == true) Resume();
    }

    Sound? Start()
    {
        // Reuses the sound object. A second one is only needed while the first is still fading out.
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
