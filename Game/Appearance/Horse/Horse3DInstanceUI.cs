using Quorvik.UI;

/// <summary>A horse in menus and portraits. It breathes, snorts and nickers according to its temperament.</summary>
sealed class Horse3DInstanceUI : Horse3DInstance, IInformationView<HorseModel>
{
    static readonly NameId s_personality = "HorsePersonality";

    Sound? m_horseIdleLoopSFXInstance;
    long? m_currentHorseID;

    /// <summary>When null, the horse makes no sound.</summary>
    public SoundEvent? HorseIdleLoopSFX { get; set; } = GameSounds.Find(GameSounds.HorseIdle);
    /// <summary>Can be used to hold a pose.</summary>
    public Animator? AnimationComponent => Animator;

    public void Show(HorseModel horse)
    {
        Init(horse);
        StartAudio(horse);
    }

    void StartAudio(HorseModel horse)
    {
        if (m_horseIdleLoopSFXInstance && m_currentHorseID == horse.ID) return;
        m_currentHorseID = horse.ID;
        CleanupAudio();
        m_horseIdleLoopSFXInstance = Sound.New(HorseIdleLoopSFX);
        if (horse.PrimaryAttribute.Length > 0) m_horseIdleLoopSFXInstance?.Set(s_personality, horse.PrimaryAttribute);
        m_horseIdleLoopSFXInstance?.Play();
    }

    void CleanupAudio()
    {
        if (m_horseIdleLoopSFXInstance) m_horseIdleLoopSFXInstance.Stop();
        m_horseIdleLoopSFXInstance = null;
    }

    /// <summary>Continues the sound if it was playing before.</summary>
    protected override void OnEnable()
    {
        if (m_currentHorseID != null && HorseDataModel is { } horse) StartAudio(horse);
    }

    protected override void OnDisable() => CleanupAudio();

    protected override void OnDestroy()
    {
        CleanupAudio();
        base.OnDestroy();
    }
}
