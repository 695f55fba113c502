using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>
/// A piece to try on: worn or not, locked or for sale. The one that was tapped last is chosen; while it is worn, another tap tells more of
/// it. In the cart it can be taken out.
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

    /// <summary>The panel it lies in; none in the cart.</summary>
    protected abstract AEquipCosmeticsUI<TSlot, TDef>? Panel { get; }
    protected abstract void ShowOnComposite(TDef? cosmetic);
    protected abstract bool CanBeUsedInDressUp(string cosmeticID);
    /// <summary>She has earned it.</summary>
    protected abstract bool IsBondUnlocked(TDef cosmetic);
    protected abstract void LaunchDetails(TDef cosmetic);
    protected virtual bool HasDetails => true;
    protected virtual void PlayTapSound() { }

    /// <param name="equippedID">What is worn in this place; empty for nothing.</param>
    /// <param name="hasModel">Somebody wears it; the cart has nobody.</param>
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
        m_infoUI.Active = TellsMore && cosmetic != null && HasDetails;
    }

    public void ButtonOnClick()
    {
        if (Panel is not { } panel) return;
        if (m_cosmeticDef is { } cosmetic)
        {
            Inventory.Instance.SetItemSeenState(cosmetic.ItemID, true);
            if (TellsMore)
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

    /// <summary>What has come off again, by Undo or out of the cart, is put on by the next tap instead.</summary>
    bool TellsMore => m_currentlyUISelected && (m_currentlyEquipped || !m_canBeEquipped);

    /// <summary>Asked anew each time: the horse and the membership may be others by now.</summary>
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
        bool isUnlocked = IsUnlocked();
        (m_lockedUI.Active, m_crownUI.Active) = (!isUnlocked, isUnlocked);
        if (isUnlocked) return;
        var source = m_cosmeticDef?.UnlockSource ?? UnlockSource.Undefined;
        // Its level is reached, so it is the membership that is missing.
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
        m_closetXPText.Text = $"<img=ClosetXP/> +{BalancingManager.Get<ClosetXPRewardTable>().GetXPRewardForRarity(cosmetic!.Rarity)}";
    }

    static Dictionary<CurrencyType, int>? CacheItemPurchaseCosts(TDef cosmetic) =>
        BalancingManager.Get<ItemTable>().TryGet(cosmetic.ItemID, out var item)
            ? Utils.GetCostForItem(item)?.GetTotalCurrencyCosts() : null;
}
