using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>Shows the selected trade: the required items, the result, and the button.</summary>
sealed partial class CurrentTradeUI : Component
{
    CurrencyType m_currencyCost;
    int m_currencyCostAmount;
    bool m_isLocked;

    public TradingScreen TradingScreen { get; set; } = null!;
    public TradeDef? TradeDef { get; private set; }

    /// <param name="forceRepopulate">Updates even if the trade is the same, for example after the membership has changed.</param>
    public void SetCurrentTradeDef(TradeDef trade, bool forceRepopulate)
    {
        if (!forceRepopulate && TradeDef?.ID == trade.ID)
        {
            RefreshUI();
            return;
        }
        TradeDef = trade;
        Owner.Name = trade.ID;
        m_tradeDefComposite.Show(trade);
        m_isLocked = !TradingManager.Instance.OwnsTradeDef(trade);
        if (!m_isLocked) Inventory.Instance.SetTradeDefSeen(trade.ID);
        if (BalancingManager.Get<ItemTable>().Get(trade.OutputItemID) is { } item) m_outputItemComposite.Show(item);
        PopulateInputItems(trade);
        Utils.RemoveButtonCost(m_executeButton);
        m_executeButton.SetContent(new SuperButtonLocalisedText(Words.Of("trading_screen.swap")));
        var cost = trade.CostID.Length > 0 ? BalancingManager.Get<InventoryCostTable>().Get(trade.CostID) : null;
        (m_currencyCost, m_currencyCostAmount) = cost is { Amount: > 0 } ? (cost.Currency, cost.Amount) : (CurrencyType.None, 0);
        RefreshUI();
    }

    public void RefreshUI()
    {
        if (TradeDef is not { } trade) return;
        m_isLocked = !TradingManager.Instance.OwnsTradeDef(trade);
        m_lockedUI.Active = m_isLocked;
        m_unlockedUI.Active = !m_isLocked;
        if (m_isLocked) RefreshLocked(trade);
        else RefreshUnlocked(trade);
    }

    public void ExecuteTradeOnClick()
    {
        if (TradeDef is not { } trade || m_inputShield.Active || !TradingManager.Instance.TryExecuteTrade(trade, this)) return;
        UiSounds.Play(UiSounds.Trade);
        UiSounds.Play(UiSounds.FlyUp);
        TradingScreen.Cart.Rejoice();
        ExecuteTradeSequence(trade).Forget();
    }

    /// <summary>Selects the button for keyboard and gamepad; does nothing while it is hidden.</summary>
    public void SelectExecuteButton()
    {
        if (m_executeButton.Owner.IsActive) Focus.Select(m_executeButton.Owner);
    }

    /// <summary>Buys only the missing items; the player still has to trade.</summary>
    public void PurchaseMissingItems()
    {
        if (TradeDef is { } trade) TradingManager.Instance.PurchaseMissingItems(trade);
        TradingScreen.RefreshUI(forceResetScrollGrid: false);
    }

    void PopulateInputItems(TradeDef trade)
    {
        int count = trade.InputItems.Count;
        if (count > m_inputItemSlots.Length)
            Log.Error(LogID.UI, "TradeDef '{0}' has more input items ({1}) than UI supports ({2})", trade.ID, count,
                m_inputItemSlots.Length);
        for (int i = 0; i < m_inputItemSlots.Length; i++)
        {
            m_inputItemSlots[i].Owner.Active = i < count;
            if (i < count) m_inputItemSlots[i].Init(trade.InputItems[i].ItemID, trade.InputItems[i].Quantity, m_isLocked);
        }
    }

    void RefreshLocked(TradeDef trade) => m_unlockText.SetText(
        m_unlockText.Key, Utils.GetNumberString(TradingManager.Instance.GetTradeDefUnlockLevel(trade)));

    void RefreshUnlocked(TradeDef trade)
    {
        RefreshInputItems();
        m_outputItemCountText.SetText(m_outputItemCountText.Key,
            Utils.GetNumberString(Inventory.Instance.GetItemCount(trade.OutputItemID)));
        bool hasRoom = TradingManager.Instance.HasInventorySpaceForOutputItem(trade);
        m_inventoryFullUI.Active = !hasRoom;
        m_executeTradeUI.Active = hasRoom;
        bool canSwap = TradingManager.Instance.CanExecuteTrade(trade);
        m_tutorialTarget.Enabled = canSwap;
        m_executeButton.Type = canSwap ? ButtonLook.Main : ButtonLook.Plain;
        m_executeButton.SetContent(new SuperButtonImage(ButtonLook.Icon("friends", m_executeButton.Type)));
        if (hasRoom && m_currencyCost != CurrencyType.None && m_currencyCostAmount > 0)
            Utils.SetButtonCurrencyCost(m_executeButton, m_currencyCost, m_currencyCostAmount, showRealMoney: true);
    }

    void RefreshInputItems()
    {
        foreach (var slot in m_inputItemSlots)
            if (slot.Owner.Active) slot.Refresh();
    }

    /// <summary>Animates the trade; the result flies into the bag.</summary>
    async Task ExecuteTradeSequence(TradeDef trade)
    {
        using var input = new DisableInputActionMapsScope();
        m_inputShield.Active = true;
        // The button disappears during the animation. Without this, the selection would move to another control; it returns at the end.
        using var keys = Focus.Within(m_inputShield);
        m_executeButton.Owner.Active = false;
        RefreshInputItems();
        await m_executeTradeTween.PlayAndWait();
        if (!this) return;
        FlyUpManager.Instance?.ActivateFlyUp(
            FlyUpManager.FlyUpTypes.InventoryItemMenuFrame, 1, m_executeTradeFlyUpOrigin.Transform, trade.OutputItemID);
        if (SubscriptionsManager.Instance.IsSubscribed && TradingManager.Instance.GetSubscriberBonusForTrade(trade) is { } bonus)
            FlyUpManager.Instance?.ActivateFlyUp(
                bonus, m_executeTradeSubscriberFlyUpOrigin.Transform, FlyUpManager.FlyUpTypes.InventoryItemMenuFrame);
        await Loop.Delay(FlyUpManager.Instance?.FlyUpTime ?? 0, TimeKind.Real, DestroyToken);
        if (!this) return;
        TradingScreen.RefreshUI(forceResetScrollGrid: false);
        await m_executeTradeTween.ExitAndWait();
        if (!this) return;
        m_executeButton.Owner.Active = true;
        m_inputShield.Active = false;
    }
}
