using Quorvik.UI.Timers;

/// <summary>The indicator of all plants of a kind: shows whether one can be gathered, or how long it still takes.</summary>
sealed class CooldownIngredientIndicatorUI : ATrackedMapIndicatorUI
{
    CooldownIngredientLocationGroup? m_locationGroup;
    long m_soonestExpireTime, m_cooldownLength;
    bool m_listens;

    public required ItemComposite ItemComposite { get; init; }
    public IReadOnlyList<SceneObject> ReadyToCollectUI { get; init; } = [];
    public IReadOnlyList<SceneObject> OnCooldownUI { get; init; } = [];
    public IReadOnlyList<SceneObject> TrackedUI { get; init; } = [];
    public IReadOnlyList<SceneObject> NotTrackedUI { get; init; } = [];
    public IReadOnlyList<Image> OnCooldownFill { get; init; } = [];
    public float MinCooldownFill { get; init; } = 0.03f;
    public float MaxCooldownFill { get; init; } = 0.97f;

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
    static string? TrackedItemID => ScoutingManager.Instance.GetTrackedCooldownItemID();

    string? Location => CooldownIngredientManager.Instance.GetZoneItemIsCollectedFrom(m_locationGroup?.ItemID ?? "");

    public override void Init(AIndicatorManager manager, MapIndicator indicator, IndicatorType type)
    {
        m_locationGroup = indicator.Target as CooldownIngredientLocationGroup;
        base.Init(manager, indicator, type);
        UpdateIndicator();
        if (m_locationGroup == null || BalancingManager.Get<ItemTable>().Get(m_locationGroup.ItemID) is not { } item) return;
        ItemComposite.Show(item);
        ShowWhenOpen();
    }

    public override void UpdateIndicator()
    {
        if (MapType == IndicatorType.MiniMap) UpdateMinimapIndicator();
        else UpdateMapIndicator();
    }

    public override void RefreshUIState()
    {
        base.RefreshUIState();
        IsTracked = m_locationGroup != null && TrackedItemID == m_locationGroup.ItemID;
        TrackedUI.SetObjectsActiveSafe(IsTracked);
        NotTrackedUI.SetObjectsActiveSafe(!IsTracked);
    }

    public void RefreshCooldownExpiryTime()
    {
        if (!HxTimeKeeper.Exists || m_locationGroup == null) return;
        m_soonestExpireTime = m_locationGroup.GetSoonestCooldownEndTime();
        TimerManager.Instance.UnregisterTimer(this);
        if (Now < m_soonestExpireTime) InitOnCooldown();
        else InitReadyToCollect();
    }

    protected override void OnCreate()
    {
        CooldownIngredientManager.Instance.OnCooldownsDebugChanged += OnCooldownsDebugChanged;
        CooldownIngredientManager.Instance.OnIngredientCollected += OnIngredientCollected;
        // Also received while the indicator is inactive, as it waits for its region to be unlocked.
        UnlocksManager.Instance.OnLocationUnlocked += OnLocationUnlocked;
        m_listens = true;
        ShowWhenOpen();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        if (CooldownIngredientManager.Exists)
        {
            CooldownIngredientManager.Instance.OnCooldownsDebugChanged -= OnCooldownsDebugChanged;
            CooldownIngredientManager.Instance.OnIngredientCollected -= OnIngredientCollected;
        }
        if (UnlocksManager.Exists) UnlocksManager.Instance.OnLocationUnlocked -= OnLocationUnlocked;
    }

    void UpdateMapIndicator()
    {
        if (Indicator.OnScreen || !IsTracked || Manager is not MapIndicatorManager map)
        {
            Arrows.SetObjectsActiveSafe(false);
            base.UpdateIndicator();
            return;
        }
        ScreenPos = Project();
        Place.AnchoredPosition = map.FindBoundsPosition(Indicator.Position);
        // On the large map, the picture of the arrow points down.
        PointOutwards(-ScreenPos);
    }

    void InitReadyToCollect()
    {
        ReadyToCollectUI.SetObjectsActiveSafe(true);
        OnCooldownUI.SetObjectsActiveSafe(false);
        SetCooldownImageFillAmount(1);
    }

    void InitOnCooldown()
    {
        ReadyToCollectUI.SetObjectsActiveSafe(false);
        OnCooldownUI.SetObjectsActiveSafe(true);
        RefreshCooldownTimerUI();
        TimerManager.Instance.RegisterTimer(this, CheckCooldown);
    }

    void RefreshCooldownTimerUI()
    {
        float remaining = Math.Max(0, m_soonestExpireTime - Now);
        SetCooldownImageFillAmount(m_cooldownLength == 0 ? 1
            : Math.Clamp((m_cooldownLength - remaining) / m_cooldownLength, MinCooldownFill, MaxCooldownFill));
    }

    void SetCooldownImageFillAmount(float amount)
    {
        foreach (var fill in OnCooldownFill) fill.Share = amount;
    }

    /// <summary>Called once a second; returning false ends the calls.</summary>
    bool CheckCooldown()
    {
        bool isGrowing = Now < m_soonestExpireTime;
        if (isGrowing) RefreshCooldownTimerUI();
        else InitReadyToCollect();
        return isGrowing;
    }

    /// <summary>
    /// Shows the indicator if its region is unlocked. The plants can be assigned before it is visible for the first time.
    /// </summary>
    void ShowWhenOpen()
    {
        if (!m_listens || m_locationGroup == null) return;
        if (string.IsNullOrEmpty(Location) || UnlocksManager.Instance.IsLocationUnlocked(Location)) ShowGrowth();
        else SetActive(false);
    }

    void ShowGrowth()
    {
        m_cooldownLength = CooldownIngredientManager.Instance.GetCooldownLengthSeconds(m_locationGroup!.ItemID);
        RefreshCooldownExpiryTime();
    }

    void OnCooldownsDebugChanged()
    {
        UntrackIfNothingLeft();
        RefreshCooldownExpiryTime();
    }

    void OnIngredientCollected(string itemID, int amount)
    {
        if (itemID == m_locationGroup?.ItemID) UntrackIfNothingLeft();
        RefreshCooldownExpiryTime();
    }

    /// <summary>Stops tracking if no plant of this kind can be gathered any more.</summary>
    void UntrackIfNothingLeft()
    {
        if (!IsTracked || m_locationGroup == null || m_locationGroup.GetNumReadyToCollect() > 0) return;
        ScoutingManager.Instance.SetTrackedCooldownItem(null);
        RefreshUIState();
        UpdateIndicator();
    }

    void OnLocationUnlocked(string locationID)
    {
        if (m_locationGroup == null || locationID != Location) return;
        SetActive(true);
        ShowGrowth();
    }
}
