using Quorvik.Core.Logging;
using Quorvik.UI;

/// <summary>The list of offers.</summary>
sealed class OffersScrollGrid : Component, IScrollGridProvider
{
    static readonly Prefab
        s_scrollGridPrefab = Prefab.Of(static () => OfferScrollGridItemUI.Build(isFirst: false)),
        s_scrollGridFTOPrefab = Prefab.Of(static () => OfferScrollGridItemUI.Build(isFirst: true));

    readonly List<OfferScrollGridEntry> m_offers = [];
    readonly HashSet<string> m_seenOfferIDs = [];
    readonly ScrollGrid m_scrollGrid = new()
    {
        IsHorizontal = true, CellSpacing = new(Gap.Roomy), Padding = new(Gap.Base, Gap.Base),
        ContentScrollAlignment = AScrollGrid.ContentAlignment.Center,
    };

    /// <param name="StoreProduct">The product that would be bought.</param>
    public readonly record struct OfferScrollGridEntry(OffersModel.CurrentOffer Offer, OfferDef OfferDef, HxStoreProduct StoreProduct)
    {
        /// <summary>Sort order: among offers of the same type, those that end first; otherwise by the order in the table.</summary>
        public static int Compare(OfferScrollGridEntry a, OfferScrollGridEntry b)
        {
            if (a.OfferDef.OfferType != b.OfferDef.OfferType || a.Offer.EndTime == b.Offer.EndTime)
                return a.OfferDef.SortOrder.CompareTo(b.OfferDef.SortOrder);
            if (a.Offer.EndTime < 0) return 1;
            return b.Offer.EndTime < 0 ? -1 : a.Offer.EndTime.CompareTo(b.Offer.EndTime);
        }
    }

    /// <summary>Returns all offers that can be bought now.</summary>
    public static List<OfferScrollGridEntry> Available()
    {
        var entries = new List<OfferScrollGridEntry>();
        foreach (var offer in OfferManager.Instance.GetCurrentlyAvailableOffers())
        {
            if (!BalancingManager.Get<OfferDefTable>().TryGet(offer.OfferID, out var row)) continue;
            if (OfferManager.Instance.GetFirstUnpurchasedStoreProduct(row) is { } product) entries.Add(new(offer, row, product));
            else Log.Error(LogID.OFFERS, "OfferDef has no more valid unpurchased product ids: {0}", offer.OfferID);
        }
        entries.Sort(OfferScrollGridEntry.Compare);
        return entries;
    }

    public Box Build()
    {
        var list = ScrollLists.Of(m_scrollGrid, margin: Gap.Wide);
        list.Add(this);
        return list;
    }

    /// <summary>Shows the offers and returns their number.</summary>
    /// <param name="resetSeen">Counts all offers as shown again for analytics.</param>
    public int Init(bool resetSeen)
    {
        if (resetSeen) m_seenOfferIDs.Clear();
        m_offers.Clear();
        m_offers.AddRange(Available());
        if (m_scrollGrid.Provider == null) m_scrollGrid.Provider = this;
        else m_scrollGrid.ResetAll(resetScrollPosition: true);
        return m_offers.Count;
    }

    public int ScrollGridItemCount() => m_offers.Count;
    public Prefab ScrollGridTemplate(int itemIndex) =>
        m_offers[itemIndex].OfferDef.OfferType == OfferType.FTO ? s_scrollGridFTOPrefab : s_scrollGridPrefab;

    public void UpdateScrollGridObject(ScrollGridObject cell, int itemIndex)
    {
        var (offer, row, product) = m_offers[itemIndex];
        ((OfferScrollGridItemUI)cell).Init(offer, row, product);
        if (m_seenOfferIDs.Add(row.OfferID)) HxAnalytics.CTAEvent.IAP.Offer(row.OfferID, HxAnalytics.CountType.Impression);
    }
}
