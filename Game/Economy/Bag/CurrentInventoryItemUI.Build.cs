using Quorvik.UI;

/// <summary>Builds the panel.</summary>
partial class CurrentInventoryItemUI
{
    const float Picture = 144;

    readonly ItemComposite m_itemComposite = new();
    readonly Box m_maxedCountUI = Count("inventory.count_full"), m_notMaxedCountUI = Count("inventory.count");
    readonly Box m_tradeItemUI, m_lockedTradeItemUI, m_rehabItemUI, m_traitItemUI, m_bondItemUI;
    readonly Box m_getMoreFromTradingUI, m_getMoreFromTradingBadge, m_getMoreFromEnvironmentUI, m_getMoreGameModeIngredient;
    readonly LocaliseSmartText m_unlockLevelText, m_getMoreGameModeIngredientText;
    readonly ASmartText m_getMoreFromEnvironmentText;
    readonly Dictionary<GameMode, Box> m_gameModeIcons = new()
    {
        [GameMode.TimeTrials] = Ui.Icon("stopwatch", 40), [GameMode.BarrelRacing] = Ui.Icon("barrel", 40),
        [GameMode.StyleEvent] = Ui.Icon("rosette-dressed", 40), [GameMode.FlagChase] = Ui.Icon("flag", 40),
    };

    CurrentInventoryItemUI()
    {
        var locked = Ui.Text(Words.Of("inventory.use.locked", "1"), TextSize.Small + 2, Align.Left);
        m_unlockLevelText = locked.Get<LocaliseSmartText>()!;
        m_lockedTradeItemUI = new("Swap later") { Beside(), Ui.Icon("lock", 34), Stretch(locked) };
        m_tradeItemUI = TextWithButton("Use", "inventory.use.trade", "inventory.go.trade", CurrentInfoTradingOnClick, "friends");
        m_rehabItemUI = TextWithButton("Use", "inventory.use.rehab", "inventory.go.rehab", CurrentInfoRehabOnClick, "stall-care");
        m_traitItemUI = TextWithButton("Use", "inventory.use.trait", "inventory.go.stables", CurrentInfoTraitsOnClick, "stall");
        m_bondItemUI = TextWithButton("Use", "inventory.use.bond", "inventory.go.stables", CurrentInfoBondingOnClick, "stall");

        m_getMoreFromTradingBadge = Ui.Badge("!");
        m_getMoreFromTradingUI = TextWithButton("More", "inventory.get_more.trade", "inventory.go.trade", GetMoreTradingOnClick, "friends",
            isMain: false);
        m_getMoreFromTradingUI.GetBelow<HxButton>()!.Owner.Add(m_getMoreFromTradingBadge);
        var zones = Ui.Text("", TextSize.Small + 2, Align.Left);
        m_getMoreFromEnvironmentText = zones.Get<ASmartText>()!;
        m_getMoreFromEnvironmentUI = TextWithButton("More", zones, "inventory.go.map", GetMoreEnvironmentOnClick, "map", isMain: false);
        var mode = Ui.Text(Words.Of("inventory.get_more.ingredient_gamemode_01"), TextSize.Small + 2, Align.Left);
        m_getMoreGameModeIngredientText = mode.Get<LocaliseSmartText>()!;
        var text = new Box("Where") { Beside(), m_gameModeIcons.Values, Stretch(mode) };
        m_getMoreGameModeIngredient = TextWithButton("More", text, "inventory.go.game_mode", GetMoreGameModeIngredientOnClick, "horseshoe",
            isMain: false);
    }

    public static Box Build(out CurrentInventoryItemUI current)
    {
        current = new();
        Box name = Ui.Heading(Words.Of("")), description = Ui.Text(Words.Of(""));
        return new("About")
        {
            current, current.m_itemComposite, new Column { Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            new ItemNameUI(name.Get<LocaliseSmartText>()!), new ItemDescUI(description.Get<LocaliseSmartText>()!),
            new Box("Picture") { new Row { Alignment = Align.Centre }, ItemPicture.OnMat(Picture) },
            name, current.m_notMaxedCountUI, current.m_maxedCountUI, description,
            Section("inventory.used_for", current.m_tradeItemUI, current.m_lockedTradeItemUI, current.m_rehabItemUI, current.m_traitItemUI,
                current.m_bondItemUI),
            Section("inventory.found", current.m_getMoreFromEnvironmentUI, current.m_getMoreFromTradingUI,
                current.m_getMoreGameModeIngredient),
        };
    }

    static Box Count(string key) => Ui.Label(Words.Of(key, "0", "0"), TextSize.Small, colour: Palette.InkSoft);
    static Row Beside() => new() { Spacing = Gap.Base, Alignment = Align.Left };

    /// <summary>Lets the box use all the width beside the button.</summary>
    static Box Stretch(Box box)
    {
        box.Add(new LayoutElement { Preferred = new(0, -1), Flexible = new(1, -1) });
        return box;
    }

    static Box TextWithButton(string name, string text, string button, Action go, string icon, bool isMain = true) =>
        TextWithButton(name, Ui.Text(Words.Of(text), TextSize.Small + 2, Align.Left), button, go, icon, isMain);

    /// <summary>A text with a button that leads to the right screen.</summary>
    static Box TextWithButton(string name, Box text, string button, Action go, string icon, bool isMain) => new(name)
    {
        Beside(), Stretch(text), isMain ? Ui.MainButton(Words.Of(button), go, name, icon) : Ui.Button(Words.Of(button), go, name, icon),
    };

    static Box Section(string title, params ReadOnlySpan<Box> panels)
    {
        var section = new Box(title)
        {
            Skin.Surface("well"),
            new Column { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width },
            Ui.Label(Words.Of(title), TextSize.Small, Align.Left, Palette.InkSoft),
        };
        foreach (var panel in panels) section.Add(panel);
        return section;
    }
}
