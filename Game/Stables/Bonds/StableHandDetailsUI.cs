using Quorvik.UI;
using Quorvik.UI.Timers;
using static HorseStableHandModel;

/// <summary>
/// Shows what a horse has gained with the stable hand and how long it still stays. The player can bring it back early or pay to finish at
/// once.
/// </summary>
sealed class StableHandDetailsUI : Component, IInformationView<HorseModel>
{
    const string Reason = "stable_hand";
    /// <summary>Wide enough for the text and two prices.</summary>
    const float ButtonWidth = 370;

    readonly LocaliseSmartText m_timerText, m_xpBarText;
    readonly ImageSlicedFilled m_progressBar;
    readonly Box m_removeHorseButton, m_completeButton;
    readonly NPCPortraitSetupComposite m_npcPortraitSetupComposite = new();
    readonly NPCPortraitSetup m_portraitSetup = StableHandPortraits.Welcoming;
    PlayerHorseModel? m_horse;
    HorseStableHandStateModel? m_stableHandState;
    int m_maxXP, m_currentXP, m_currentCurrencyCost;

    StableHandDetailsUI(Box timer, Box xp, ImageSlicedFilled bar)
    {
        (m_timerText, m_xpBarText, m_progressBar) = (timer.Get<LocaliseSmartText>()!, xp.Get<LocaliseSmartText>()!, bar);
        m_removeHorseButton = Ui.Button(Words.Of("bonding.button.return_to_stables"), OnRemoveHorsePressed, "Fetch");
        m_completeButton = Ui.Button(Words.Of("bonding.button.fill_now"), OnFinishPressed, "Finish");
        m_completeButton.Add(new LayoutElement { Min = new(ButtonWidth, 60) });
    }

    public static Box Build()
    {
        Box timer = Ui.Label(Words.Of("bonding.next_bond_lvl_timer", "")), xp = Ui.Text(Words.Of("bonding.xp_of", 0, 0), TextSize.Small);
        var bar = Ui.Progress(0, out var fill, "bad");
        bar.Get<LayoutElement>()!.Preferred = new(340, 16);
        var view = new StableHandDetailsUI(timer, xp, fill);
        var name = Ui.Heading("", TextSize.Title);
        return new("With the stable hand")
        {
            new Column { Padding = new(Gap.Tight, Gap.Roomy), Spacing = Gap.Base, Alignment = Align.Top },
            view, view.m_npcPortraitSetupComposite, new HorseNameUI(name.Get<ASmartText>()!), name, NPCPortraitUI.Build(190),
            Ui.Text(Words.Of("stables.with_stable_hand"), TextSize.Small, colour: Palette.InkSoft), timer, bar, xp,
            view.m_completeButton, view.m_removeHorseButton,
        };
    }

    public void Show(HorseModel horse)
    {
        m_horse = horse as PlayerHorseModel;
        m_stableHandState = StableHandManager.Instance.GetStableHandState(horse.ID);
        if (m_horse == null || m_stableHandState == null) return;
        m_currentXP = m_horse.XPTowardsNextBondLevel;
        m_maxXP = BondingManager.Instance.GetXPRequiredForLevel(m_horse.BondLevel + 1);
        m_completeButton.Active = true;
        m_timerText.SetText("bonding.next_bond_lvl_timer", 0);
        SetRemoveButton("bonding.button.return_to_stables", ButtonLook.Plain);
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
        if (Refresh()) TimerManager.Instance.RegisterTimer(this, Refresh);
        m_npcPortraitSetupComposite.Show(m_portraitSetup);
    }

    /// <summary>Completes the stay for amber, unless it is complete already. The last minutes are free.</summary>
    public void OnFinishPressed()
    {
        if (m_horse is not { } horse) return;
        if (StableHandManager.Instance.IsAtMaxXPEarned(horse.ID)) BringBack(horse, fullSkip: false);
        else if (m_currentCurrencyCost < 1) BringBack(horse, fullSkip: true);
        else Utils.TrySpendPCWithPopups(m_currentCurrencyCost, () => BringBack(horse, fullSkip: true),
            HxAnalytics.QemInfo.ForHorse(Reason, horse.ID),
            canSpend: () => StableHandManager.Instance.GetTimeTillMaxXPReached(horse.ID) > 0);
    }

    public void OnRemoveHorsePressed()
    {
        if (m_horse is not { } horse) return;
        if (StableHandManager.Instance.IsAtMaxXPEarned(horse.ID))
        {
            BringBack(horse, fullSkip: false);
            return;
        }
        string name = SmartTextParser.Escape(horse.HorseName);
        ConfirmationPopup.LaunchGenericConfirmationPopupTranslatedStrings(() => BringBack(horse, fullSkip: false), true,
            () => Words.Of("bonding.popup.stablehand_return_to_stables.title", name),
            () => Words.Of("bonding.popup.stablehand_return_to_stables.body", name),
            static () => Words.Of("core.confirm"), static () => Words.Of("core.cancel"));
    }

    protected override void OnDisable()
    {
        m_stableHandState = null;
        if (TimerManager.Exists) TimerManager.Instance.UnregisterTimer(this);
    }

    /// <summary>Ends the stay. Does nothing if the horse was already brought back by an earlier press.</summary>
    static void BringBack(PlayerHorseModel horse, bool fullSkip)
    {
        int xp = StableHandManager.Instance.RemoveFromStableHand(horse.ID, fullSkip);
        if (xp > 0) StableHandSummaryScreen.Launch(horse, xp);
    }

    /// <summary>Called once a second. Returns false if the time is over.</summary>
    bool Refresh()
    {
        if (!HxTimeKeeper.Exists || m_stableHandState == null || m_horse == null) return false;
        int xp = m_currentXP + StableHandManager.Instance.CalculateXPGainedForStableHand(m_horse.ID);
        m_xpBarText.UpdateParameters(Utils.GetNumberString(xp), Utils.GetNumberString(m_maxXP));
        long seconds = StableHandManager.Instance.GetTimeTillMaxXPReached(m_horse.ID);
        m_progressBar.FillAmount = seconds <= 0 || m_maxXP <= 0 ? 1 : (float)xp / m_maxXP;
        if (seconds > 0)
        {
            m_timerText.UpdateParameters(Utils.GetTimeString(seconds, isRunningTimer: true, includeTimerIcon: false));
            m_currentCurrencyCost = StableHandManager.Instance.GetPCSkipCost(seconds);
            var button = m_completeButton.Get<HxButton>();
            if (m_currentCurrencyCost < 1) Utils.SetButtonFreeCost(button);
            else Utils.SetButtonCurrencyCost(button, CurrencyType.Premium, m_currentCurrencyCost, showRealMoney: true);
            return true;
        }
        m_completeButton.Active = false;
        SetRemoveButton("bonding.button.finish_now", ButtonLook.Main);
        m_timerText.SetText("stable_hand.completed");
        return false;
    }

    void SetRemoveButton(string key, int type)
    {
        var button = m_removeHorseButton.Get<HxButton>()!;
        button.Type = type;
        button.SetContent(new SuperButtonLocalisedText(Words.Of(key)));
    }
}
