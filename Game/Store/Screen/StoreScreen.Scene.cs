using Quorvik.UI;

/// <summary>Layout: a market stall with the tabs on its awning and the shelves below.</summary>
sealed partial class StoreScreen
{
    const float AwningHeight = 132, SignHeight = 66, TitleHeight = 58;

    const MenuFrameElements AroundStore = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.GameModeEnergy
        | MenuFrameElements.ScoutTokens | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency;

    [Scene("StoreScreen")]
    static void Build(Scene scene)
    {
        var store = new StoreScreen { MenuFrameState = AroundStore, OnLoadStab = UiSounds.Open };
        scene.AddPage(store, "store.title", Ui.Page([store.Stall()]));
    }

    [Tour("StoreScreen")]
    static object Deals() => new ContextData(StoreScreenTab.PCDeals);

    Box Stall()
    {
        var signs = new Box("Signs", Pin.Along(Side.Top, SignHeight) with { Position = new(0, -Gap.Hair) })
        {
            new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, new SuperToggleGroup().As(out var group), new PadTabs(),
        };
        // The awning is attached to the top of the page and spans its width.
        var roof = Pin.Along(Side.Top, AwningHeight) with { Position = new(0, Gap.Wide), Size = new(2 * Gap.Wide, AwningHeight) };
        var awning = new Box("Awning", roof);
        var pages = new Box("Pages", Pin.Fill(new(0, 0, 0, AwningHeight - Gap.Wide + TitleHeight)));
        Add(new StoreContentTab_Subscription(), "store.tab.subs", "membership", "brick", new SubscriptionTabBadgeController());
        Add(m_offersTab, "store.tab.offers", "gift", "lake", new OffersTabBadgeController());
        Add(new StoreContentTab_CurrencyPack(), "store.tab.packs", "amber", "amber");
        Add(new StoreContentTab_PCDeals(), "store.tab.deals", "coin-shoe", "moss");
        m_offersToggleButton = m_tabToggleButtons[1].Owner;
        return new("Stall")
        {
            new LayoutElement { Flexible = new(1, 1) },
            awning,
            signs,
            new Box("Title", Pin.Along(Side.Top, TitleHeight) with { Position = new(0, Gap.Wide - AwningHeight) })
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, m_subTitleText, m_paymentNote, m_amberNote,
            },
            pages,
        };

        void Add(AStoreContentTab page, string name, string icon, string cloth, ABadgeController? badge = null)
        {
            m_contentPages.Add(page);
            var content = page.Build();
            content.Active = false;
            pages.Add(content);
            var backing = new Box(cloth, active: false)
            {
                new Image { Sprite = Bundle.Find<Sprite>($"store/awning/{cloth}"), Kind = ImageKind.Tiled, TakesPointers = false },
            };
            m_storeTabBackings.Add(backing);
            awning.Add(backing);
            var sign = Sign(name, icon, group);
            sign.Add(badge);
            m_tabToggleButtons.Add(sign.Get<StoreTabToggleButton>()!);
            signs.Add(sign);
        }
    }

    static Box Sign(string name, string icon, SuperToggleGroup group) => new(name)
    {
        new LayoutElement { Min = new(250, SignHeight) },
        new Row { Padding = new(24, 12, 24, 8), Spacing = Gap.Tight, Alignment = Align.Centre },
        new HxToggle
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plain, Group = group,
            Contents = [new SuperButtonImage(Skin.Icon(icon)), new SuperButtonLocalisedText(name)],
        }.As(out var toggle),
        new StoreTabToggleButton(toggle),
    };
}
