/// <summary>Will sell the membership.</summary>
sealed class StoreContentTab_Subscription : AStoreContentTab
{
    public override string TitleKey => "store.subscription.title";
    public override StoreScreenTab GetTab() => StoreScreenTab.Subs;
    public override Box Build() => new("Membership")
    {
        this, Ui.Empty("membership", Words.Of("store.no_membership.title"), Words.Of("store.no_membership.body")),
    };
    protected override void Initialise() { }
}
