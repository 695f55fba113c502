enum StoreScreenTab { Undefined, Subs, Offers, CurrencyPacks, PCDeals }

partial class StoreScreen
{
    /// <summary>Which tab to show first.</summary>
    public sealed record ContextData(StoreScreenTab DefaultTab = StoreScreenTab.Undefined, bool SuppressOfferRefresh = false);
}
