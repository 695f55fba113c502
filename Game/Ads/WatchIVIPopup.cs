using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;
using Quorvik.UI.Timers;

/// <summary>Explains what a video gives, and plays it when the player agrees. More races can be bought with coins instead.</summary>
sealed partial class WatchIVIPopup : HxWindow<IVIContextData>
{
    /// <summary>Seconds after a video was left early until the popup says that there is no other one.</summary>
    const double LongestLoading = 1;

    InGameStoreProductDef? m_gameModeEnergyStoreProduct;
    bool m_closeOnGainFocus;

    static bool IsSubscribed => SubscriptionsManager.Instance.IsSubscribed;
    static int WatchEnergy => EnergyManager.Instance.GetEnergyCount(EnergyType.IVIWatch);
    /// <summary>Members don't need an available video.</summary>
    static int Watches => IsSubscribed ? WatchEnergy : IVIManager.Instance.GetWatchesAvailable();
    static IVISettings Settings => BalancingSettings.Instance.IVISettings;

    IVIDetailsUI Panel => Context.Reward == IVIReward.GameModeEnergy ? m_gameModeIVIPanel : m_genericIVIPanel;

    public static void Launch(IVIContextData contextData) => FlowManager.Instance.TriggerWithContext("WatchIVIPopup", contextData);

    public void WatchIVIOnClick() => WatchIVI().Forget();

    public void BuyGameModeEnergyOnClick()
    {
        if (m_gameModeEnergyStoreProduct is not { } product) return;
        Utils.TrySpendCostListWithErrorPopup(product.CostListID,
            () => RewardManager.Instance.GiveReward(product.RewardID, showRewardsPopup: true), product.RewardID);
    }

    protected override Task Fill(IVIContextData context)
    {
        m_closeOnGainFocus = false;
        if (context.Reward == IVIReward.Undefined) Log.Error(LogID.UI, "Launching WatchIVIPopup with Undefined reward type");
        else InitUI();
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (Context.Reward == IVIReward.GameModeEnergy) RefreshGameModeEnergyBuyButton();
        if (m_closeOnGainFocus) Close();
    }

    protected override Task OnShow(FlowContext context)
    {
        WhileShown(
            () => FlowManager.Instance.OnStateChangeEnd += OnStateChangeEnd,
            () => FlowManager.Instance.OnStateChangeEnd -= OnStateChangeEnd);
        return base.OnShow(context);
    }

    protected override Task OnHide(FlowContext context)
    {
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        return base.OnHide(context);
    }

    void InitUI()
    {
        bool isEnergy = Context.Reward == IVIReward.GameModeEnergy;
        (m_genericUI.Active, m_gameModeEnergyUI.Active) = (!isEnergy, isEnergy);
        m_title.Get<LocaliseSmartText>()!.Key = $"video.title.{Context.Reward}";
        if (isEnergy) InitGameModeEnergyUI();
        else InitGenericUI();
        if (Watches > 0) return;
        TimerManager.Instance.RegisterTimer(this, RefreshEnergyRechargeUI);
        RefreshEnergyRechargeUI();
    }

    void InitGenericUI()
    {
        InitIVIPanel(m_genericIVIPanel);
        m_genericIVIPanel.SetButtonKey(IsSubscribed ? "video.member.take" : "video.watch");
        foreach (var (reward, picture) in m_extraContent) picture.Active = reward == Context.Reward;
        m_rehabCountText.Active = false;
        var values = Context.Reward switch
        {
            IVIReward.DressUpCompTimerReduction => [TimeOf(DressUpCompManager.Instance.GetIVITimeReductionSeconds())],
            IVIReward.RehabTimeReduction => DescribeRehab(),
            _ => Context.PopupDescStringParams ?? [],
        };
        m_desc.Get<LocaliseSmartText>()!.SetText(Words.Of(DescriptionOf(values.Length > 0), values));
    }

    /// <summary>The tokens are named when it is known which ones they are.</summary>
    string DescriptionOf(bool hasValues)
    {
        string kind = Context.Reward == IVIReward.BonusRewards && hasValues ? "BonusTokens" : Context.Reward.ToString();
        return IsSubscribed ? $"video.member.desc.{kind}" : $"video.desc.{kind}";
    }

    object[] DescribeRehab()
    {
        var rehab = RehabManager.Instance;
        if (rehab.ReduceTimeIVITarget is not { } target || PlayerHorseManager.Instance.GetHorse(target.HorseID) is not { } horse)
        {
            Log.Error(LogID.UI, "WatchIVIPopup attempted to display RehabTimeReduction with a null target horse.");
            return ["", ""];
        }
        string name = SmartTextParser.Escape(horse.HorseName);
        m_rehabCountText.Active = true;
        m_rehabCountText.Get<LocaliseSmartText>()!.SetText(Words.Of(IsSubscribed ? "video.member.care_left" : "video.care_left",
            rehab.GetRehabIVIsRemaining(target), name));
        return [name, TimeOf(rehab.GetReduceTimerByIVIAmount(target))];
    }

    void InitGameModeEnergyUI()
    {
        InitIVIPanel(m_gameModeIVIPanel);
        m_energyIVIAmountText.Get<LocaliseSmartText>()!.UpdateParameters(Settings.GameModeEnergyEarned);
        RefreshGameModeEnergyBuyButton();
    }

    static void InitIVIPanel(IVIDetailsUI panel)
    {
        bool isSubscribed = IsSubscribed;
        int watches = Watches;
        panel.SetButtonInteractable(watches > 0, isSubscribed);
        panel.SetRemainingEnabled(watches > 0, isSubscribed);
        panel.SetTimeEnabled(WatchEnergy < 1, isSubscribed);
        panel.SetAdFillAvailable(false, isSubscribed);
        if (watches > 0) panel.UpdateRemaining(watches, EnergyManager.Instance.GetMaxEnergyAmount(EnergyType.IVIWatch));
    }

    /// <summary>Called every second while no video can be watched; returns true as long as that is so.</summary>
    bool RefreshEnergyRechargeUI()
    {
        if (Watches > 0)
        {
            InitUI();
            return false;
        }
        Panel.SetAdFillAvailable(WatchEnergy > 0, IsSubscribed);
        Panel.SetTimeEnabled(WatchEnergy < 1, IsSubscribed);
        if (WatchEnergy > 0) return true;
        long seconds = EnergyManager.Instance.GetTimeTillNextRecharge(EnergyType.IVIWatch);
        Panel.UpdateTime(Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: true), IsSubscribed);
        return true;
    }

    /// <summary>Input isn't blocked while the video starts, so a second press is ignored here.</summary>
    async Task WatchIVI()
    {
        if (IVIManager.Instance.IsWatching) return;
        bool isEnergy = Context.Reward == IVIReward.GameModeEnergy;
        if (isEnergy) MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(true);
        if (!await IVIManager.Instance.WatchIVI(Context))
        {
            MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
            if (!this || !IsOn)
            {
                // Otherwise, the next popup with other rewards would offer the bonus of the one that a link has closed.
                if (!HxDeepLinkManager.IsOpen("GenericRewardsPopup")) RewardManager.Instance.ClearIVIBonusReward();
                return;
            }
            // Otherwise, the next press on a gamepad could be on the button that spends coins.
            Panel.SelectButton();
            // Loading the next video takes a moment. If the button were disabled meanwhile, Enter would press the one beside it.
            double until = Clock.Now + LongestLoading;
            await Loop.Until(() => Watches > 0 || Clock.Now > until, DestroyToken);
            if (IsOn && !IVIManager.Instance.IsWatching) InitUI();
            return;
        }
        if (!isEnergy)
        {
            if (this && IsOn) Close();
            // A link has closed the popup in which the bonus would appear.
            else if (RewardManager.Instance.HasUserReceivedIVIBonusReward(out var bonus))
                GenericRewardsPopup.Launch(bonus!, skipLevelUp: false);
            return;
        }
        var given = new RewardItemList();
        given.AddReward(new(EnergyType.GameMode, Settings.GameModeEnergyEarned), true);
        GenericRewardsPopup.Launch(given, skipLevelUp: false);
    }

    void RefreshGameModeEnergyBuyButton()
    {
        m_energyBuy.Active = false;
        m_gameModeEnergyStoreProduct = BalancingManager.Get<InGameStoreProductTable>().Get(Settings.GameModeEnergyInGameStoryProductID);
        if (m_gameModeEnergyStoreProduct is not { } product) return;
        if (RewardManager.Instance.GetRewardDef(product.RewardID) is not { } reward) return;
        if (reward.Energies.Count != 1)
            Log.Error(LogID.UI, "Expected single energy reward for reward: {0}, got {1}", reward.RewardID, reward.Energies.Count);
        int amount = reward.Energies.FirstOrDefault(energy => energy.Energy == EnergyType.GameMode).Amount;
        if (amount <= 0)
        {
            Log.Error(LogID.UI, "No GameModeEnergy found in reward: {0}", reward.RewardID);
            return;
        }
        if (BalancingManager.Get<InventoryCostListTable>().Get(product.CostListID)?.GetTotalCurrencyCosts() is not { } costs) return;
        m_energyBuy.Active = true;
        if (costs.Count != 1) Log.Error(LogID.UI, "Expected single currency cost for game mode energy and got {0}", costs.Count);
        var (currency, cost) = costs.Count > 0 ? costs.Last() : new(CurrencyType.None, -1);
        Utils.SetButtonCurrencyCost(m_energyBuyButton.Get<HxButton>(), currency, cost, showRealMoney: true);
        m_energyBuyAmountText.Get<LocaliseSmartText>()!.UpdateParameters(amount);
    }

    /// <summary>After the reward was shown, this popup has no more use and closes.</summary>
    void OnStateChangeEnd(FlowContext context) => m_closeOnGainFocus |= context.TargetActiveState?.Name == "GenericRewardsPopup";

    static string TimeOf(int seconds) => Utils.GetTimeString((long)seconds, isRunningTimer: true, includeTimerIcon: false);
}
