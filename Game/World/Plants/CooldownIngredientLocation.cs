using Quorvik.UI;

/// <summary>A plant that can be gathered. It has fruit only when it is ready.</summary>
sealed class CooldownIngredientLocation : Component
{
    long m_cooldownExpiryTime;

    public required PointOfInterest Poi { get; init; }
    public required Interactable Interactable { get; init; }
    /// <summary>Activated again after gathering, so that the player can wait for the next fruit.</summary>
    public required SceneObject InteractionRoot { get; init; }
    public required SceneObject ReadyToCollectRoot { get; init; }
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

    public void InitReadyToCollect() => ReadyToCollectRoot.Active = true;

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
        CooldownIngredientManager.Instance.CollectItem(IngredientItemID, CooldownID);
        InteractionRoot.Active = true;
        RefreshCooldownExpiryTime();
    }
}
