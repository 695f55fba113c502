using Quorvik.UI;

/// <summary>One plant to pick from; it looks ripe only when it is.</summary>
sealed class CooldownIngredientLocation : Component
{
    long m_cooldownExpiryTime;

    public required PointOfInterest Poi { get; init; }
    public required Interactable Interactable { get; init; }
    /// <summary>Shown again after picking: who stays may wait for the next ones.</summary>
    public required SceneObject InteractionRoot { get; init; }
    public required SceneObject ReadyToCollectRoot { get; init; }
    public required string IngredientItemID { get; init; }
    /// <summary>Saved games know the plant by it; no other has the same.</summary>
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

    public void InitReadyToCollect() => ReadyToCollectRoot.Active = true;

    public void InitOnCooldown()
    {
        ReadyToCollectRoot.Active = false;
        TimerManager.Instance.UnregisterTimer(this);
        TimerManager.Instance.RegisterTimer(this, CheckCooldown);
    }

    protected override void OnStart() => Run(Begin);

    /// <summary>The valley may stand before the saved game is loaded: then the player has been asked something.</summary>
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

    /// <summary>Every second; false ends it.</summary>
    bool CheckCooldown()
    {
        if (!HxTimeKeeper.Exists || Now < m_cooldownExpiryTime) return true;
        InitReadyToCollect();
        return false;
    }

    void Interact()
    {
        CooldownIngredientManager.Instance.CollectItem(IngredientItemID, CooldownID);
        InteractionRoot.Active = true;
        RefreshCooldownExpiryTime();
    }
}
