/// <summary>Base class of the animals in the valley, which can be seen, greeted and photographed.</summary>
abstract class AAnimal : Component, IGameplaySystemEntity, IPhotoTargetProximityObject
{
    static readonly Vector3 s_plainSize = Vector3.One;

    ABoundsProvider? m_boundsProvider;
    float m_interactionCooldownTimer;

    public event Action<AAnimal>? OnDespawned;

    /// <summary>True if it swims, flies, or stands on something that isn't ground.</summary>
    public bool IgnoreGroundSnapping { get; set; }
    /// <summary>Distance from the player in metres.</summary>
    public float AnimalDespawnDistance { get; init; } = 150;
    public float AnimalReactionDistance { get; init; } = 10;
    /// <summary>In seconds.</summary>
    public float InteractionCooldown { get; init; } = 20;
    /// <summary>Played when the player greets the animal.</summary>
    public SoundEvent? InteractUISound { get; init; }
    /// <summary>True if this animal can be greeted.</summary>
    public bool HasInteractable { get; set; }
    public bool WithinPlayerAwareRadius { get; private set; }
    public AnimalSize Size { get; private set; } = AnimalSize.UNKNOWN;
    public string AnimalID { get; private set; } = "";
    public PhotoTargetSettings PhotoTargetSettings { get; set; }
    protected AnimalManager? Manager { get; private set; }

    public Vector3 VisibilityTestOffset => PhotoTargetSettings.VisibilityOffset;
    public Bounds PhotoWorldBounds => m_boundsProvider ? m_boundsProvider.Bounds : Bounds.Around(Transform.Position, s_plainSize);
    public PhotoTargetType TargetType => PhotoTargetSettings.TargetType;
    public List<string> TargetData => PhotoTargetSettings.TargetData;
    public float RequiredScreenCoverage => PhotoTargetSettings.TargetScreenPercentage;

    public Rect GetTightScreenRect(in Matrix4x4 viewProjection, float pixelWidth, float pixelHeight, out bool hasBehindCameraCorner)
    {
        hasBehindCameraCorner = false;
        return m_boundsProvider
            ? m_boundsProvider.GetTightScreenRect(viewProjection, pixelWidth, pixelHeight, out hasBehindCameraCorner) : default;
    }

    /// <summary>Called once, directly after the animal was created.</summary>
    public virtual void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings) =>
        (Manager, AnimalID, Size, PhotoTargetSettings) = (manager, animalID, size, photoTargetSettings);

    public virtual bool ShouldDespawn() => false;
    public void SetGroundSnapping(bool shouldSnap) => IgnoreGroundSnapping = !shouldSnap;
    public virtual bool CanInteract() => HasInteractable && m_interactionCooldownTimer <= 0;
    public void TriggerInteractionCooldown() => m_interactionCooldownTimer = InteractionCooldown;

    /// <summary>Called when the player greets the animal.</summary>
    public virtual void OnInteraction()
    {
        TriggerInteractionCooldown();
        AudioManager.Instance.PlayOneShot(InteractUISound);
        MountHorseManager.Instance?.PlayerHorse.PlayAnimalInteractionVFX();
        HxAnalytics.CTAEvent.FeatureConsumption.Animal(AnimalID, HxAnalytics.CountType.Click, Transform.Position);
    }

    public virtual void SystemInit(IGameModeContext? gameModeContext) { }
    public virtual void OnLevelFinishedLoading() { }
    public virtual void OnSystemUpdate() => ProcessInteractionCooldown();
    public virtual void OnSystemFixedUpdate() { }
    public virtual void OnSystemLateUpdate() { }

    protected override void OnCreate()
    {
        m_boundsProvider = Owner.Get<ABoundsProvider>();
        ProximityManager.Instance.RegisterProximityObject(this);
        ProximityManager.Instance.RegisterProximityListener<AAnimal>(ProximityManager.Rider, OnProximityToPlayerCallback,
            AnimalDespawnDistance);
        ProximityManager.Instance.RegisterProximityListener<AAnimal>(ProximityManager.Rider, OnPlayerReactionProximityCallback,
            AnimalReactionDistance);
    }

    protected override void OnDestroy()
    {
        OnDespawned?.Invoke(this);
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.UnregisterProximityObject(this);
        ProximityManager.Instance.UnregisterProximityListener<AAnimal>(ProximityManager.Rider, OnProximityToPlayerCallback);
        ProximityManager.Instance.UnregisterProximityListener<AAnimal>(ProximityManager.Rider, OnPlayerReactionProximityCallback);
    }

    /// <summary>Called for all animals, like the method below.</summary>
    protected virtual void OnProximityToPlayerCallback(AAnimal animal, ProximityState state) { }

    void OnPlayerReactionProximityCallback(AAnimal animal, ProximityState state)
    {
        if (animal == this) WithinPlayerAwareRadius = state == ProximityState.IsInside;
    }

    void ProcessInteractionCooldown()
    {
        if (HasInteractable && m_interactionCooldownTimer > 0) m_interactionCooldownTimer -= Clock.Delta;
    }
}
