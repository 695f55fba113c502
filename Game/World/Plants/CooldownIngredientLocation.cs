using Quorvik.UI.Timers;
using RiderMotion;

/// <summary>A place with something to gather, such as fruit, feathers or ribbons, which are only visible when they are ready.</summary>
sealed class CooldownIngredientLocation : Component
{
    /// <summary>Seconds in which the fruit disappears.</summary>
    const float SecondsOfGathering = 1.6f;
    const float SecondsOfGrazing = 2.4f;

    static readonly NameId s_graze = "Graze";
    /// <summary>Where the rider's hand reaches if the plant is on the right, relative to the horse.</summary>
    static readonly Vector3 s_besideKnee = new(0.66f, 0.72f, 0.4f);

    long m_cooldownExpiryTime;

    public required PointOfInterest Poi { get; init; }
    public required Interactable Interactable { get; init; }
    /// <summary>Activated again after gathering, so that the player can wait for the next fruit.</summary>
    public required SceneObject InteractionRoot { get; init; }
    public required SceneObject ReadyToCollectRoot { get; init; }
    public required DetailLevels Fruit { get; init; }
    public required string IngredientItemID { get; init; }
    /// <summary>Identifies the plant in saved games; must be unique.</summary>
    public required string CooldownID { get; init; }
    public required ZoneId ZoneId { get; init; }

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public void RefreshCooldownExpiryTime()
    {
        m_cooldownExpiryTime = CooldownIngredientManager.Instance.GetCooldownEndTime(CooldownID);
        if (Now < m_cooldownExpiryTime) InitOnCooldown();
        else
        {
            TimerManager.Instance.UnregisterTimer(this);
            InitReadyToCollect();
        }
    }

    public void InitReadyToCollect()
    {
        Fruit.Opacity = 1;
        ReadyToCollectRoot.Active = true;
    }

    public void InitOnCooldown()
    {
        ReadyToCollectRoot.Active = false;
        TimerManager.Instance.UnregisterTimer(this);
        TimerManager.Instance.RegisterTimer(this, CheckCooldown);
    }

    protected override void OnStart() => Run(Begin);

    /// <summary>Waits until the saved game is loaded, which can be later than the valley if the player had to answer a question.</summary>
    async Task Begin(CancellationToken stop)
    {
        await Loop.Until(static () => HxTimeKeeper.Exists && HxTimeKeeper.Instance.IsInitialised, stop);
        PointOfInterestManager.Instance.AddPOIData(new PointOfInterestManager.CooldownIngredientPOI(Poi.PointOfInterestID, CooldownID));
        Interactable.OnInteract += Interact;
        CooldownIngredientManager.Instance.OnCooldownsDebugChanged += RefreshCooldownExpiryTime;
        CooldownIngredientManager.Instance.RegisterIngredientLocation(this);
        RefreshCooldownExpiryTime();
    }

    protected override void OnDestroy()
    {
        if (CooldownIngredientManager.Exists)
        {
            CooldownIngredientManager.Instance.OnCooldownsDebugChanged -= RefreshCooldownExpiryTime;
            CooldownIngredientManager.Instance.DeregisterIngredientLocation(this);
        }
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    /// <summary>Called once a second; returning false ends the calls.</summary>
    bool CheckCooldown()
    {
        if (!HxTimeKeeper.Exists || Now < m_cooldownExpiryTime) return true;
        InitReadyToCollect();
        return false;
    }

    void Interact()
    {
        bool isGathered = CooldownIngredientManager.Instance.CollectItem(IngredientItemID, CooldownID) > 0;
        InteractionRoot.Active = true;
        RefreshCooldownExpiryTime();
        if (isGathered) Run(ShowGathering);
    }

    /// <summary>Fades the fruit out while the rider reaches down and the horse grazes.</summary>
    async Task ShowGathering(CancellationToken stop)
    {
        var horse = MountHorseManager.Instance?.PlayerHorse;
        ReadyToCollectRoot.Active = true;
        try
        {
            horse?.Animator?.SetValue(s_graze, true);
            if (horse != null && GameplaySystemsManager.GetSystem<GameManager>()?.PlayerAvatar?.Owner.Get<AvatarGestures>() is { } rider)
            {
                bool isLeft = Vector3.Transform(Transform.Position, horse.Transform.ToLocal).X < 0;
                var reach = isLeft ? Skeleton.Flip(s_besideKnee) : s_besideKnee;
                rider.Stroked = () => Vector3.Transform(reach, horse.Transform.ToWorld);
                rider.Play(Gesture.Offer, SecondsOfGathering, isLeft);
            }
            await Tween.Run(SecondsOfGathering, share => Fruit.Opacity = 1 - share).OwnedBy(this).Wait(stop);
            ReadyToCollectRoot.Active = false;
            await Loop.Delay(SecondsOfGrazing - SecondsOfGathering, TimeKind.Game, stop);
        }
        finally
        {
            if (horse) horse!.Animator?.SetValue(s_graze, false);
        }
    }
}
