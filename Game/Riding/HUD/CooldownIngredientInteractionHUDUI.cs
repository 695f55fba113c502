using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>The prompt at a plant: either to gather it, or the time until it has grown again.</summary>
sealed class CooldownIngredientInteractionHUDUI : Component
{
    string m_cooldownID = "";
    long m_cooldownExpiryTime;

    public required SceneObject ReadyToCollectUI { get; init; }
    public required SceneObject OnCooldownUI { get; init; }
    public required ASmartText CooldownTimerText { get; init; }
    public required ItemComposite ItemComposite { get; init; }

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public void Show(string cooldownID)
    {
        if (Owner.Active && cooldownID == m_cooldownID) return;
        Owner.Active = true;
        m_cooldownID = cooldownID;
        var plants = CooldownIngredientManager.Instance;
        if (plants.GetIngredientLocation(cooldownID) is { } plant
            && BalancingManager.Get<ItemTable>().Get(plant.IngredientItemID) is { } item)
            ItemComposite.Show(item);
        RefreshCooldownExpiryTime();
        plants.OnCooldownsDebugChanged -= RefreshCooldownExpiryTime;
        plants.OnCooldownsDebugChanged += RefreshCooldownExpiryTime;
    }

    public void Hide()
    {
        Owner.Active = false;
        m_cooldownID = "";
        Leave();
    }

    public void RefreshCooldownExpiryTime()
    {
        if (!HxTimeKeeper.Exists) return;
        m_cooldownExpiryTime = CooldownIngredientManager.Instance.GetCooldownEndTime(m_cooldownID);
        TimerManager.Instance.UnregisterTimer(this);
        if (Now < m_cooldownExpiryTime) InitOnCooldown();
        else InitReadyToCollect();
    }

    protected override void OnDestroy() => Leave();

    void InitReadyToCollect() => (ReadyToCollectUI.Active, OnCooldownUI.Active) = (true, false);

    void InitOnCooldown()
    {
        (ReadyToCollectUI.Active, OnCooldownUI.Active) = (false, true);
        RefreshCooldownTimerText();
        TimerManager.Instance.RegisterTimer(this, CheckCooldown);
    }

    void RefreshCooldownTimerText() =>
        CooldownTimerText.Text = Utils.GetTimeString(Math.Max(0, m_cooldownExpiryTime - Now), isRunningTimer: true, includeTimerIcon: true);

    /// <summary>Called every second; returning false stops the timer.</summary>
    bool CheckCooldown()
    {
        bool isGrowing = Now < m_cooldownExpiryTime;
        if (isGrowing) RefreshCooldownTimerText();
        else InitReadyToCollect();
        return isGrowing;
    }

    void Leave()
    {
        if (CooldownIngredientManager.Exists) CooldownIngredientManager.Instance.OnCooldownsDebugChanged -= RefreshCooldownExpiryTime;
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }
}
