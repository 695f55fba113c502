using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// The card of a piece: worn, locked or for sale. A press puts it on, another press opens its details. In the shopping cart, it can be
/// removed.
/// </summary>
abstract partial class ACosmeticItemUI<TSlot, TDef> : ScrollGridObject
    where TSlot : struct, Enum
    where TDef : class, ICosmeticDef
{
    protected TSlot m_slot;
    protected TDef? m_cosmeticDef;
    protected bool m_checkDressUpAvailability, m_currentlyUISelected = true;
    protected EquipCosmeticsCartPopup? m_cartPopup;
    bool m_currentlyEquipped, m_canBeEquipped = true;

    /// <summary>The panel that contains the card; null in the shopping cart.</summary>
    protected abstract AEquipCosmeticsUI<TSlot, TDef>? Panel { get; }
    protected abstract void ShowOnComposite(TDef? cosmetic);
    protected abstract bool CanBeUsedInDressUp(string cosmeticID);
    /// <summary>True if the horse has earned this piece by its bond level.</summary>
    protected abstract bool IsBondUnlocked(TDef cosmetic);
    protected abstract void LaunchDetails(TDef cosmetic);
    protected virtual bool HasDetails => true;
    protected virtual void PlayTapSound() { }

    /// <param name="equippedID">The piece that is worn in this slot; empty for none.</param>
    /// <param name="hasModel">There is a figure that can wear the piece; false in the shopping cart.</param>
    protected void Fill(TSlot slot, TDef? cosmetic, string? equippedID, bool hasModel)
    {
        (m_slot, m_cosmeticDef) = (slot, cosmetic);
        Owner.Name = cosmetic?.CosmeticID ?? "Nothing";
        ShowOnComposite(cosmetic);
        if (cosmetic == null) m_nameText.Text = Words.Of("wardrobe.nothing");
        m_removeFromCartUI.Active = m_cartPopup != null;
        m_removeFromCartUI.Name = $"Remove {cosmetic?.CosmeticID}";
        m_selectedUI.Active = m_currentlyUISelected;
        RefreshState(equippedID ?? "", hasModel);
        m_infoUI.Active = m_currentlyUISelected && cosmetic != null && HasDetails;
    }

    public void ButtonOnClick()
    {
        if (Panel is not { } panel) return;
        if (m_cosmeticDef is { } cosmetic)
        {
            Inventory.Instance.SetItemSeenState(cosmetic.ItemID, true);
            if (m_currentlyUISelected)
            {
                if (HasDetails) LaunchDetails(cosmetic);
                return;
            }
        }
        panel.SetCurrentlySelectedCosmetic(m_cosmeticDef);
        PlayTapSound();
        if (!m_canBeEquipped || m_currentlyEquipped) panel.RefreshUI(false, false);
        else panel.CosmeticOnClick(m_cosmeticDef, fromDeepLink: false);
    }

    public void RemoveFromCartOnClick()
    {
        if (m_cosmeticDef is { } cosmetic) m_cartPopup?.RemoveFromCartOnClick(cosmetic.CosmeticID);
    }

    /// <summary>Determined each time, as the horse and the membership can change.</summary>
    bool IsUnlocked()
    {
        if (m_cosmeticDef is not { } cosmetic) return true;
        int level = PlayerXPManager.Instance.GetPlayerLevel();
        if (!BalancingManager.Get<ItemTable>().TryGet(cosmetic.ItemID, out _)) return level >= cosmetic.PlayerUnlockLevel;
        if (Inventory.Instance.HasItemCount(cosmetic.ItemID, 1)) return true;
        if (cosmetic.UnlockSource == UnlockSource.Bonding) return IsBondUnlocked(cosmetic);
        return cosmetic.UnlockSource == UnlockSource.Level && level >= cosmetic.PlayerUnlockLevel
            && (!cosmetic.SubsOnly || SubscriptionsManager.Instance.IsSubscribed);
    }

    void RefreshState(string equippedID, bool hasModel)
    {
        m_canBeEquipped = !hasModel || !m_checkDressUpAvailability || m_cosmeticDef == null || CanBeUsedInDressUp(m_cosmeticDef.CosmeticID);
        m_currentlyEquipped = hasModel && equippedID == (m_cosmeticDef?.CosmeticID ?? "");
        m_button.Interactable = hasModel;
        m_equippedUI.Active = m_currentlyEquipped;
        m_unavailableUI.Active = !m_canBeEquipped;
        InitLockState();
        bool isWanted = m_cosmeticDef != null && !Inventory.Instance.HasItemCount(m_cosmeticDef.ItemID, 1);
        ShowPrice(isWanted ? m_cosmeticDef : null);
        bool isNew = isWanted && Inventory.Instance.IsItemUnseen(m_cosmeticDef!.ItemID);
        m_button.SetContent(isNew ? BadgeContent.NewBadge() : BadgeContent.ClearBadge());
    }

    void InitLockState()
    {
        m_lockedUI.Active = !IsUnlocked();
        if (!m_lockedUI.Active) return;
        var source = m_cosmeticDef?.UnlockSource ?? UnlockSource.Undefined;
        // At the required level, only the membership is missing.
        if (source == UnlockSource.Level && PlayerXPManager.Instance.GetPlayerLevel() >= m_cosmeticDef!.PlayerUnlockLevel)
            source = UnlockSource.Undefined;
        foreach (var (of, mark) in m_unlockSourceUI) mark.Active = of == source;
    }

    void ShowPrice(TDef? cosmetic)
    {
        var costs = cosmetic == null || cosmetic.UnlockSource == UnlockSource.Bonding ? null : CacheItemPurchaseCosts(cosmetic);
        m_costUI.Active = costs is { Count: > 0 };
        if (costs is not { Count: > 0 }) return;
        if (costs.Count > 1) Log.Error(LogID.UI, "Multiple currency costs to purchase cosmetic not supported");
        var currency = costs.GetValueOrDefault(CurrencyType.Soft) >= 1 ? CurrencyType.Soft : CurrencyType.Premium;
        m_costText.Text = Utils.GetCurrencyCostString(currency, costs.GetValueOrDefault(currency), useCantAffordTextColour: false)!;
        m_closetXPText.Text = $"<img=ClosetXP/> {Words.SignMark}+"
            + BalancingManager.Get<ClosetXPRewardTable>().GetXPRewardForRarity(cosmetic!.Rarity);
    }

    static Dictionary<CurrencyType, int>? CacheItemPurchaseCosts(TDef cosmetic) =>
        BalancingManager.Get<ItemTable>().TryGet(cosmetic.ItemID, out var item)
            ? Utils.GetCostForItem(item)?.GetTotalCurrencyCosts() : null;
}
