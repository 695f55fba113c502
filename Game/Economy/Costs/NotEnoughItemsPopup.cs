using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>Tells the player which items are missing, and leads to a trade for them or to the place where they are found.</summary>
sealed class NotEnoughItemsPopup : ANotEnoughPopup<NotEnoughItemsPopup.ContextData>
{
    const string ToTrading = "purse.missing_items.to_trading", ToMap = "inventory.go.map";
    const float PictureSize = 132;

    readonly ItemComposite m_itemComposite = new();
    readonly Box m_quantityText = Ui.Heading("", TextSize.Figure), m_ownedText = Ui.Text(Words.Of("purse.missing_items.owned", 1));
    readonly Box m_tradingUnlockedUI = Ui.Text(Words.Of("purse.missing_items.unlocked"));
    readonly Box m_tradingLockedUI = Ui.Text(Words.Of("purse.missing_items.locked", 1));
    readonly Box m_places = Ui.Text("", place: Align.Left);
    readonly Box m_foundUI, m_howToFind = Ui.Text(Words.Of("purse.missing_items.trail"));
    /// <summary>False for items that are only traded.</summary>
    bool m_isFound;
    List<TradingManager.ZoneChance> m_zones = [];

    NotEnoughItemsPopup() : base(ToTrading, "Find more", "friends") => m_foundUI = new("Places")
    {
        new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
        Ui.Text(Words.Of("inventory.found"), TextSize.Small, colour: Palette.InkSoft), m_places, m_howToFind,
    };

    public readonly record struct ContextData(string ItemID, int AmountRequired);

    [Scene("NotEnoughItemsPopup")]
    static void Build(Scene scene)
    {
        var popup = new NotEnoughItemsPopup();
        scene.AddPopup(popup, Ui.Popup("purse.missing_items.title",
            [Ui.Text(Words.Of("purse.missing_items.body")), popup.Item(), popup.m_tradingUnlockedUI, popup.m_tradingLockedUI,
                popup.m_foundUI],
            popup.Buttons));
    }

    [Tour("NotEnoughItemsPopup")]
    static object ManyFeathers() => new ContextData("feather", 600);

    /// <param name="amountRequired">The required amount, not just the missing part.</param>
    public static void Launch(string itemID, int amountRequired) =>
        FlowManager.Instance.ReliableTriggerWithContext("NotEnoughItemsPopup", new ContextData(itemID, amountRequired));

    public void GoToTradingOnClick()
    {
        Close();
        TradingScreen.Launch(showLoadingScreen: true, BalancingManager.Get<TradeDefTable>().GetTradeDefForOutputItem(Context.ItemID));
    }

    public void GoToMapOnClick()
    {
        if (BalancingManager.Get<ItemTable>().Get(Context.ItemID) is not { } item) return;
        Close();
        ScoutScreen.Launch(true, ScoutScreen.PlaceOf(item));
    }

    protected override void OpenSource()
    {
        if (m_isFound) GoToMapOnClick();
        else GoToTradingOnClick();
    }

    protected override Task Fill(ContextData context)
    {
        m_isFound = false;
        if (BalancingManager.Get<ItemTable>().Get(context.ItemID) is { } item)
        {
            m_itemComposite.Show(item);
            m_quantityText.Get<ASmartText>()!.Text = $"<c=NotEnoughCostText>{Utils.GetNumberString(context.AmountRequired)}</c>";
            int owned = Inventory.Instance.GetItemCount(item.ItemID);
            m_ownedText.Active = owned > 0;
            m_ownedText.Get<LocaliseSmartText>()!.UpdateParameters(Utils.GetNumberString(owned));
            ScoutingManager.Instance.SetMissing(item.ItemID, context.AmountRequired);
            m_isFound = TradingManager.Instance.GetHighestChanceZoneItemCanBeFound(item, out m_zones) != null;
            m_howToFind.Get<LocaliseSmartText>()!.Key = TagManager.IsTagOfType(item.Tag, TagManager.TAG_COOLDOWN_INGREDIENT)
                ? "purse.missing_items.plant"
                : CooldownIngredientManager.Instance.GetZoneItemIsCollectedFrom(item.ItemID) != null ? "purse.missing_items.sign_and_trail"
                : "purse.missing_items.trail";
            OnLanguageChanged();
        }
        bool isUnlocked = TradingManager.Instance.TradingUnlocked;
        m_foundUI.Active = m_isFound;
        m_tradingUnlockedUI.Active = !m_isFound && isUnlocked;
        m_tradingLockedUI.Active = !m_isFound && !isUnlocked;
        HasWayOut = m_isFound || isUnlocked;
        SetSourceButton(m_isFound ? ToMap : ToTrading, m_isFound ? "map" : "friends");
        m_tradingLockedUI.Get<LocaliseSmartText>()!.UpdateParameters(
            Utils.GetNumberString(TradingManager.Instance.GetTradingUnlockPlayerLevel()));
        return base.Fill(context);
    }

    protected override void OnLanguageChanged() => m_places.Get<ASmartText>()!.Text = CurrentInventoryItemUI.DescribeZones(m_zones);

    Box Item()
    {
        var name = Ui.Label(Words.Of(""));
        name.Add(new ItemNameUI(name.Get<LocaliseSmartText>()!));
        return new("Item")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
            m_itemComposite,
            new Box("Picture")
            {
                new LayoutElement { Preferred = new(PictureSize, PictureSize) },
                Skin.Picture(Skin.Icon("gift")),
                new SpriteAsyncImage().As(out var icon),
                new ItemIconUI(icon),
            },
            name,
            m_quantityText,
            m_ownedText,
        };
    }
}
