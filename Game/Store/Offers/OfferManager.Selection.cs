using Quorvik.Core;

// Determines which offers are still of use to the player, which one comes next, and its background.
sealed partial class OfferManager
{
    /// <summary>Returns the product that would be bought; null if the player owns everything, or while the store has no prices.</summary>
    public HxStoreProduct? GetFirstUnpurchasedStoreProduct(OfferDef row) => !HxStoreManager.Instance.IsReady ? null
        : row.ProductIDs.Select(HxStoreProduct.Get).FirstOrDefault(static product => product is { Product: not null, IsOwned: false });

    public bool IsOfferValidToPurchase(OffersModel.CurrentOffer offer) =>
        Table.TryGet(offer.OfferID, out var row) && IsOfferValidToPurchase(row);

    /// <summary>A set of clothes or tack can be bought as long as at least one piece is missing.</summary>
    public bool IsOfferValidToPurchase(OfferDef row)
    {
        if (GetFirstUnpurchasedStoreProduct(row) == null) return false;
        if (row.CustomHorseID.Length > 0) return CustomHorseManager.Instance.GetCustomHorseModel(row.CustomHorseID) != null;
        if (!BalancingManager.Get<RewardTable>().TryGet(row.RewardID, out var reward)) return false;
        bool isOwned = false;
        foreach (var (itemID, _) in reward.Items)
        {
            if (!IsCosmetic(itemID)) continue;
            if (!Inventory.Instance.HasItemCount(itemID, 1)) return true;
            isOwned = true;
        }
        return !isOwned;
    }

    public bool IsOfferValidToShow(OfferDef row) =>
        IsOfferValidToPurchase(row) && !Offers.CurrentOffers.Exists(offer => offer.OfferID == row.OfferID);

    /// <summary>Returns the next offer of this type, starting again after the last one; empty if there is none.</summary>
    public string GetLTOReplacement(IReadOnlyList<string>? otherVelqorOffers, OfferSubType typeToReplace)
    {
        var candidates = Table.GetAllOffers(OfferType.LTO).FindAll(row => row.OfferSubType == typeToReplace
            && otherVelqorOffers?.Contains(row.OfferID) != true && !IsCurrent(row.OfferID) && IsOfferValidToPurchase(row));
        if (candidates.Count == 0) return "";
        int index = Offers.GetReplacementIdx(typeToReplace);
        var next = candidates.Find(row => row.SortOrder >= index) ?? candidates[0];
        Offers.SetReplacementIdx(next.SortOrder + 1, typeToReplace);
        return next.OfferID;
    }

    /// <summary>Assigns backgrounds to offers from saved games that didn't have any yet.</summary>
    public void AssignLTOBackings()
    {
        foreach (var offer in Offers.CurrentOffers)
            if (string.IsNullOrEmpty(offer.StoreBackingID) && Table.TryGet(offer.OfferIDFromVelqor, out var row)
                && row.OfferType == OfferType.LTO)
                AssignBacking(offer, OfferUIDatabase.GetLTOBackingIDs(row.OfferSubType));
    }

    public void AssignBacking(OffersModel.CurrentOffer offer, IEnumerable<string>? backingIDs) =>
        offer.StoreBackingID = PickBacking(other => other.OfferID == offer.OfferID, backingIDs);

    /// <summary>Returns a random background that no other offer uses; if all are in use, any of them.</summary>
    static string? PickBacking(Predicate<OffersModel.CurrentOffer> isThis, IEnumerable<string>? backingIDs)
    {
        List<string> all = [.. backingIDs ?? []];
        var free = all.FindAll(id => !Offers.CurrentOffers.Exists(offer => offer.StoreBackingID == id && !isThis(offer)));
        return (free.Count > 0 ? free : all).RandomItem();
    }

    static bool IsCurrent(string offerID) =>
        Offers.CurrentOffers.Exists(offer => offer.OfferIDFromVelqor == offerID || offer.ReplacementOfferID == offerID);

    static bool IsCosmetic(string itemID) => HorseCosmeticManager.Instance.GetCosmeticDefForItem(itemID) != null
        || AvatarCosmeticManager.Instance.GetCosmeticDefForItem(itemID) != null;
}
