using Quorvik.Core.Logging;

// What an offer holds: given once, and shown before and after.
sealed partial class OfferManager
{
    /// <summary>False when there is no such offer; then nothing has been given.</summary>
    /// <param name="restoringIAP">The player had it before: she gets back what a saved game can lack, without a word.</param>
    public bool GiveOfferContents(string storeProductID, string offerID, bool restoringIAP)
    {
        if (!Table.TryGet(offerID, out var row))
        {
            Log.Error(LogID.OFFERS, "Attempting to give offer contents of invalid offer id: {0}", offerID);
            return false;
        }
        // Made first: what she has already isn't worth showing.
        var rewards = row.RewardID.Length > 0 ? DisplayList(row) : null;
        if (row.RewardID.Length > 0)
            RewardManager.Instance.GiveReward(row.RewardID, suppressFrameUpdates: !restoringIAP, restoringIAP: restoringIAP);
        if (row.HorseStall) HorseStallManager.Instance.GiveStoreProductStall(storeProductID);
        var horse = row.CustomHorseID.Length > 0 && !restoringIAP
            ? PlayerHorseManager.Instance.AddCustomHorse(row.CustomHorseID, null) : null;
        if (horse != null && row.RewardID.Length > 0) PlayerHorseManager.Instance.EquipCosmeticsFromReward(horse, row.RewardID);
        if (row.OfferType == OfferType.FTO) RemoveFTO(offerID);
        else SetOfferPurchased(offerID);
        OnHorseCreation?.Invoke(horse, offerID);
        OnOfferContentsReceived?.Invoke(row, rewards);
        if (!restoringIAP) ShowRewardFlow(offerID, rewards).Forget();
        return true;
    }

    /// <summary>First the horse, then all that came with her.</summary>
    public async Task ShowRewardFlow(string offerID, RewardItemList? rewards)
    {
        if (!Table.TryGet(offerID, out var row))
        {
            Log.Error(LogID.OFFERS, "Attempting to get offer contents of invalid offer id: {0}", offerID);
            return;
        }
        if (GetHorseModelFromOfferForUI(row) is { } horse)
            await HxWindow.OpenPopup("HorsePurchaseSuccessPopup", new HorsePurchaseSuccessPopup.ContextData(horse, row.HorseStall));
        // The counters wait for the popup, which may be refused.
        if (rewards != null && !await HxWindow.OpenPopup("GenericRewardsPopup", new GenericRewardsPopup.ContextData(rewards)))
            MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        OnOfferRewardsFlowComplete?.Invoke();
    }

    /// <summary>In the tack that comes with her; null for an offer without a horse.</summary>
    public HorseModel? GetHorseModelFromOfferForUI(OfferDef offer)
    {
        if (offer.CustomHorseID.Length == 0) return null;
        var horse = CustomHorseManager.Instance.GetCustomHorseModel(offer.CustomHorseID);
        if (horse != null && offer.RewardID.Length > 0) PlayerHorseManager.Instance.EquipCosmeticsFromReward(horse, offer.RewardID);
        return horse;
    }

    /// <summary>Only what the player doesn't have yet.</summary>
    public void BreakdownOfferForUI(
        OfferDef offer, out HorseModel? horse, out List<HorseCosmeticDef> horseCosmetics, out List<AvatarCosmeticDef> avatarCosmetics)
    {
        horse = offer.CustomHorseID.Length > 0 ? CustomHorseManager.Instance.GetCustomHorseModel(offer.CustomHorseID) : null;
        (horseCosmetics, avatarCosmetics) = ([], []);
        foreach (var reward in DisplayList(offer)?.Rewards ?? [])
            if (HorseCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID) is { } tack) horseCosmetics.Add(tack);
            else if (AvatarCosmeticManager.Instance.GetCosmeticDefForItem(reward.ItemID) is { } clothes) avatarCosmetics.Add(clothes);
    }

    /// <summary>Some amber comes with it.</summary>
    public static bool HasAmber(OfferDef offer) => BalancingManager.Get<RewardTable>().TryGet(offer.RewardID, out var reward)
        && reward.Currencies.FirstOrDefault(static money => money.Currency == CurrencyType.Premium).Amount > 0;

    /// <summary>Null when there is no such reward.</summary>
    public static RewardItemList? DisplayList(OfferDef offer) =>
        BalancingManager.Get<RewardTable>().TryGet(offer.RewardID, out var reward)
            ? new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: true) : null;
}
