using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>The card of a herb: whether it can be gathered now, or when it will have grown back.</summary>
sealed class ScoutingMapCooldownIngredientMenu : AScoutingMapContextMenu
{
    const int UsualMultiplier = 2;

    CooldownIngredientLocationGroup? m_locationGroup;
    long m_soonestExpireTime;

    public required ItemComposite ItemComposite { get; init; }
    public required HxToggle TrackingToggle { get; init; }
    public required SceneObject ReadyToCollectUI { get; init; }
    public required LocaliseSmartText ReadyToCollectText { get; init; }
    public required SceneObject OnCooldownUI { get; init; }
    public required ASmartText TimerText { get; init; }
    public required HxButton SubsUpsellButton { get; init; }
    public required LocaliseSmartText SubbedBenefitText { get; init; }
    public IReadOnlyList<SceneObject> NonSubscribedUI { get; init; } = [];
    public IReadOnlyList<SceneObject> SubscribedUI { get; init; } = [];

    public override SceneObject? FirstSelected => TrackingToggle.Owner;

    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    /// <summary>How many times as many herbs members get.</summary>
    int Multiplier => BalancingManager.Get<CooldownIngredientDefTable>().TryGet(m_locationGroup?.ItemID, out var def)
        && def.AmountCollected > 0 ? def.AmountCollectedSub / def.AmountCollected : UsualMultiplier;

    public override void Refresh(ScoutScreen scoutScreen, MapIndicator indicator)
    {
        base.Refresh(scoutScreen, indicator);
        m_locationGroup = indicator.Target as CooldownIngredientLocationGroup;
        if (m_locationGroup == null || BalancingManager.Get<ItemTable>().Get(m_locationGroup.ItemID) is not { } item) return;
        ItemComposite.Show(item);
        ShowBenefit();
        ShowGrowth();
        TrackingToggle.SetIsOnWithoutNotify(ScoutingManager.Instance.GetTrackedCooldownItemID() == m_locationGroup.ItemID);
        TimerManager.Instance.UnregisterTimer(this);
        TimerManager.Instance.RegisterTimer(this, EverySecond);
        CooldownIngredientManager.Instance.OnCooldownsDebugChanged -= ShowGrowth;
        CooldownIngredientManager.Instance.OnCooldownsDebugChanged += ShowGrowth;
    }

    public override void OnScoutScreenGainFocus() => ShowBenefit();

    public void OnTrackedChanged(bool value)
    {
        ScoutingManager.Instance.SetTrackedCooldownItem(value ? m_locationGroup?.ItemID : null);
        m_scoutScreen?.IndicatorManager.RefreshIndicators();
    }

    public static void SubsUpsellOnClick() =>
        NotASubscriberPopup.Launch(SubscriptionBenefit.ExtraCooldownIngredients, showButtonPanel: true);

    protected override void OnDisable()
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        if (CooldownIngredientManager.Exists) CooldownIngredientManager.Instance.OnCooldownsDebugChanged -= ShowGrowth;
    }

    void ShowBenefit()
    {
        bool isMember = SubscriptionsManager.Instance.IsSubscribed;
        SubscribedUI.SetObjectsActiveSafe(isMember);
        NonSubscribedUI.SetObjectsActiveSafe(!isMember);
        string times = Utils.GetNumberString(Multiplier);
        if (isMember) SubbedBenefitText.SetText(SubbedBenefitText.Key, times);
        else SubsUpsellButton.SetContent(new SuperButtonLocalisedText(Words.Of("map.cooldown_items.subscriber_upsell", times)));
    }

    void ShowGrowth()
    {
        if (m_locationGroup == null || !HxTimeKeeper.Exists) return;
        m_soonestExpireTime = m_locationGroup.GetSoonestCooldownEndTime();
        bool isGrowing = Now < m_soonestExpireTime;
        OnCooldownUI.Active = isGrowing;
        ReadyToCollectUI.Active = !isGrowing;
        if (isGrowing) ShowTime();
        else ReadyToCollectText.SetText(ReadyToCollectText.Key, Utils.GetNumberString(m_locationGroup.GetNumReadyToCollect()));
    }

    bool EverySecond()
    {
        if (Now < m_soonestExpireTime) ShowTime();
        else if (OnCooldownUI.Active) ShowGrowth();
        return true;
    }

    void ShowTime() =>
        TimerText.Text = Utils.GetTimeString(Math.Max(0, m_soonestExpireTime - Now), isRunningTimer: true, includeTimerIcon: true);
}
