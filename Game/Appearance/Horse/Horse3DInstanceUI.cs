using Quorvik.UI;

/// <summary>A horse in menus and portraits; it breathes, snorts and nickers as its temperament has it.</summary>
sealed class Horse3DInstanceUI : Horse3DInstance, IInformationView<HorseModel>
{
    static readonly NameId s_personality = "HorsePersonality";

    Sound? m_horseIdleLoopSFXInstance;
    long? m_currentHorseID;

    /// <summary>Nothing is heard without it.</summary>
    public SoundEvent? HorseIdleLoopSFX { get; set; } = GameSounds.Find(GameSounds.HorseIdle);
    /// <summary>Can hold a pose instead of moving.</summary>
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

    /// <summary>Whoever was heard before is heard again.</summary>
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
