using Quorvik.UI;

/// <summary>Page for the player's items by category.</summary>
sealed class CheatMenuInventory : Component
{
    readonly List<string> m_ingredientOptions = [], m_tradeItemOptions = [], m_tradeDefOptions = [], m_otherItemOptions = [];
    DropDown m_ingredientDropdown = null!, m_tradeItemDropdown = null!, m_tradeDefDropdown = null!, m_otherItemDropdown = null!;
    ASmartText m_currentIngredientCountText = null!, m_currentTradeItemCountText = null!, m_currentTradeDefCountText = null!,
        m_currentOtherItemCountText = null!;

    public static Box Build()
    {
        var page = new CheatMenuInventory();
        return CheatUi.Page(page,
            Kind("Ingredient", page.OnIngredientSelectionChanged, out page.m_ingredientDropdown, out page.m_currentIngredientCountText),
            Kind("Trade item", page.OnTradeItemSelectionChanged, out page.m_tradeItemDropdown, out page.m_currentTradeItemCountText),
            Kind("Swap", page.OnTradeDefSelectionChanged, out page.m_tradeDefDropdown, out page.m_currentTradeDefCountText),
            Kind("Other item", page.OnOtherItemSelectionChanged, out page.m_otherItemDropdown, out page.m_currentOtherItemCountText));
    }

    protected override void OnEnable() => RefreshDropdowns();

    static Box Kind(string name, Action changed, out DropDown menu, out ASmartText count) => new(name)
    {
        new Column { Padding = new(0, 0, 0, Gap.Base), Spacing = Gap.Hair, Expands = Axis.Width },
        CheatUi.DropDown(name, _ => changed(), out menu),
        CheatUi.Value("Owned", out count),
        CheatUi.Buttons(from step in (string[])["-10", "-1", "+1", "+10"] select CheatUi.Inert(step)),
    };

    void RefreshDropdowns()
    {
        List<string>[] lists = [m_ingredientOptions, m_tradeItemOptions, m_tradeDefOptions, m_otherItemOptions];
        foreach (var list in lists) list.Clear();
        foreach (var item in BalancingManager.Get<ItemTable>().Rows) ListOf(item.Tag).Add(item.ItemID);
        m_ingredientDropdown.Fill(m_ingredientOptions);
        m_tradeItemDropdown.Fill(m_tradeItemOptions);
        m_tradeDefDropdown.Fill(m_tradeDefOptions);
        m_otherItemDropdown.Fill(m_otherItemOptions);
        OnIngredientSelectionChanged();
        OnTradeItemSelectionChanged();
        OnTradeDefSelectionChanged();
        OnOtherItemSelectionChanged();
    }

    /// <summary>Returns the list of the first matching category.</summary>
    List<string> ListOf(string tag) =>
        TagManager.IsTagOfType(tag, TagManager.TAG_INGREDIENT) ? m_ingredientOptions
        : TagManager.IsTagOfType(tag, TagManager.TAG_TRADE_ITEM) ? m_tradeItemOptions
        : TagManager.IsTagOfType(tag, TagManager.TAG_TRADE_DEF_ITEM) ? m_tradeDefOptions : m_otherItemOptions;

    void OnIngredientSelectionChanged() => RefreshCountText(m_ingredientDropdown, m_ingredientOptions, m_currentIngredientCountText);
    void OnTradeItemSelectionChanged() => RefreshCountText(m_tradeItemDropdown, m_tradeItemOptions, m_currentTradeItemCountText);
    void OnTradeDefSelectionChanged() => RefreshCountText(m_tradeDefDropdown, m_tradeDefOptions, m_currentTradeDefCountText);
    void OnOtherItemSelectionChanged() => RefreshCountText(m_otherItemDropdown, m_otherItemOptions, m_currentOtherItemCountText);

    static void RefreshCountText(DropDown menu, List<string> options, ASmartText countText)
    {
        if ((uint)menu.Value < options.Count) countText.Text = $"{Inventory.Instance.GetItemCount(options[menu.Value])}";
    }
}
