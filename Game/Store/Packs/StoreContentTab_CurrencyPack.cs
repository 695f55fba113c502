/// <summary>Will sell amber.</summary>
sealed class StoreContentTab_CurrencyPack : AStoreContentTab
{
    public override string TitleKey => "store.currency_packs.title";
    public override StoreScreenTab GetTab() => StoreScreenTab.CurrencyPacks;
    public override Box Build() => new("Packs") { this };
    protected override void Initialise() { }
}
