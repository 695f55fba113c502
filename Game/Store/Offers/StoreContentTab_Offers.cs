/// <summary>Will show the offers of the week.</summary>
sealed class StoreContentTab_Offers : AStoreContentTab
{
    readonly Box m_noOffersUI = Ui.Empty("gift", Words.Of("store.no_offers.title"), Words.Of("store.no_offers.body"));

    public override string TitleKey => "store.limited_time_offers.title";
    public override StoreScreenTab GetTab() => StoreScreenTab.Offers;
    public override Box Build() => new("Offers") { this, m_noOffersUI };
    public void Refresh(bool resetQem) { }
    protected override void Initialise() { }
}
