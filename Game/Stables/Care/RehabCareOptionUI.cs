using Quorvik.Core.Logging;
using Quorvik.Localisation;
using Quorvik.UI;
using static HorseRehabModel;
using static HorseRehabScreen;

/// <summary>A way to help a horse recover sooner: the time that it saves, its price, and when it is available again.</summary>
sealed class RehabCareOptionUI : Component
{
    const float Width = 204, Height = 236, Picture = 84;
    public static readonly Vector2 Size = new(Width, Height);

    const float MinFillValue = 0.15f, MaxFillValue = 0.95f;
    const string NotEnough = "<c=NotEnoughCostText>{0}</c>";

    readonly HxButton m_button;
    readonly Box m_unlockedUI, m_lockedUI, m_disabledUI, m_enabledUI, m_costUI, m_costText, m_reductionAmountText;
    readonly LocaliseSmartText m_unlockText;
    readonly ASmartText m_timerText;
    readonly ImageSlicedFilled m_cooldownFill;
    HorseRehabScreen? m_rehabScreen;

    RehabCareOptionUI(CareOption option, string icon)
    {
        Option = option;
        m_button = new() { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = ButtonOnClick };
        m_reductionAmountText = Ui.Label("");
        m_costText = Ui.Label("", TextSize.Label);
        m_costUI = new("Cost") { new Row { Alignment = Align.Centre }, m_costText };
        var timer = Ui.Label("");
        m_timerText = timer.Get<ASmartText>()!;
        var unlock = Ui.Text(Words.Of("rehab.option.unlock", 1), TextSize.Small);
        unlock.Add(new LayoutElement { Preferred = new(Width - Gap.Base, -1) });
        m_unlockText = unlock.Get<LocaliseSmartText>()!;
        m_enabledUI = Lines("Ready", m_reductionAmountText, m_costUI);
        m_disabledUI = Lines("Later", timer, Ui.Progress(1, out m_cooldownFill, "brass"));
        m_unlockedUI = Lines("Open", m_enabledUI, m_disabledUI);
        m_lockedUI = Lines("Locked", Ui.Icon("lock", 32), unlock);
        Card = new($"{option}", active: option == CareOption.Minigame)
        {
            this, m_button,
            new Column { Padding = new(Gap.Tight, Gap.Base), Spacing = Gap.Hair, Alignment = Align.Top },
            Ui.Icon(icon, Picture), Ui.Label(Words.Of($"rehab.option.{option}".ToLowerInvariant())), m_unlockedUI, m_lockedUI,
        };
    }

    public CareOption Option { get; }
    /// <summary>The whole card.</summary>
    public Box Card { get; }

    static HxTutorialManager Tutorial => HxTutorialManager.Instance;
    static RehabSettings Settings => BalancingSettings.Instance.Rehab;

    public static RehabCareOptionUI Build(CareOption option, string icon) => new(option, icon);

    public void ButtonOnClick()
    {
        if (!Tutorial.IsFTUEComplete()) HxTutorialManager.SendFunnelEvent(HxFunnelSteps.FunnelSteps.GroomHorse, "");
        m_rehabScreen?.CareOptionOnClick(Option);
    }

    public void RefreshUI(HorseRehabScreen screen, HorseRehabStateModel rehabState)
    {
        if (Tutorial.IsFTUEComplete()) Card.Active = true;
        m_rehabScreen = screen;
        var rehab = RehabManager.Instance;
        bool isUnlocked = true, isAffordable = true;
        int left = 0, whole = 0, reduction = 0;
        string cost = "";
        switch (Option)
        {
            case CareOption.Minigame:
                (left, whole) = (rehab.GetReduceTimerMinigameCooldown(rehabState), Settings.ReduceTimerMinigameCooldown);
                reduction = rehab.GetReduceTimerByMinigameAmount(rehabState);
                break;
            case CareOption.SoftCurrency:
                (left, whole) = (rehab.GetReduceTimerSCCooldown(rehabState), Settings.ReduceTimerSCCooldown);
                reduction = rehab.GetReduceTimerBySCAmount(rehabState);
                int coins = rehab.GetReduceTimerSCCost();
                cost = $"<img=SoftCurrency/> {Utils.GetNumberString(coins)}";
                isAffordable = Inventory.Instance.CanAfford(CurrencyType.Soft, coins);
                break;
            case CareOption.Items:
                isUnlocked = TradingManager.Instance.GetItemIDsOfOwnedRehabItemTradeDefs().Count > 0;
                if (!isUnlocked)
                {
                    m_unlockText.UpdateParameters(Utils.GetNumberString(TradingManager.Instance.GetRehabItemUnlockPlayerLevel()));
                    break;
                }
                if (rehabState.ItemTimerReduceItemID.Length == 0) rehab.ChooseNextRehabItem(rehabState);
                (left, whole) = (rehab.GetReduceTimerItemCooldown(rehabState), Settings.ReduceTimerItemCooldown);
                reduction = rehab.GetReduceTimerByItemAmount(rehabState);
                string item = rehabState.ItemTimerReduceItemID;
                cost = $"<img=icon_{item}/> {Utils.GetNumberString(Settings.ReduceTimerByItemQuantity)}";
                isAffordable = Inventory.Instance.HasItemCount(item, Settings.ReduceTimerByItemQuantity);
                break;
            case CareOption.IVI:
                if (!Tutorial.IsFTUEComplete() || rehab.GetRehabIVIsRemaining(rehabState) < 1)
                {
                    Card.Active = false;
                    return;
                }
                reduction = rehab.GetReduceTimerByIVIAmount(rehabState);
                cost = LocalisationManager.Instance.Translate(
                    SubscriptionsManager.Instance.IsSubscribed ? "rehab.option.ivi.member" : "rehab.option.ivi.watch");
                break;
            default: Log.Error(LogID.UI, "Unhandled CareOption type: {0}", Option); break;
        }
        (m_unlockedUI.Active, m_lockedUI.Active) = (isUnlocked, !isUnlocked);
        bool isReady = left < 1;
        m_button.Interactable = isUnlocked && isReady;
        if (!isUnlocked) return;
        (m_enabledUI.Active, m_disabledUI.Active) = (isReady, !isReady);
        if (isReady)
            m_reductionAmountText.Get<ASmartText>()!.Text =
                $"<img=Timer/> {Words.SignMark}-{Utils.GetTimeString((long)reduction, false, false)}";
        else m_timerText.Text = Utils.GetTimeString((long)left, isRunningTimer: true, includeTimerIcon: true);
        m_cooldownFill.FillAmount = isReady || whole < 1 ? 1
            : MinFillValue + (1 - left / (float)whole) * (MaxFillValue - MinFillValue);
        m_costUI.Active = isReady && Option != CareOption.Minigame;
        if (m_costUI.Active) m_costText.Get<ASmartText>()!.Text = isAffordable ? cost : string.Format(null, NotEnough, cost);
    }

    static Box Lines(string name, params Box[] lines) => new(name)
    {
        new Column { Spacing = Gap.Hair, Alignment = Align.Top }, lines,
    };
}
