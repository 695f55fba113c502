using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>
/// Shows the bond with a horse and the rewards of all levels. When the XP for the next level is complete, the player can give the gift
/// here.
/// </summary>
sealed class HorseBondLevelPopup : HxWindow<HorseBondLevelPopup.ContextData>
{
    const float Width = 1480, PictureSize = 170;

    readonly HorseModelComposite m_horseComposite = new();
    readonly HorseBondScrollGrid m_horseBondScrollGrid;
    readonly Box m_levels, m_levelUpButton, m_title = Ui.PopupTitle("");
    readonly Box m_about = Ui.Text(Words.Of("bonding.about"), TextSize.Small, Align.Left, Palette.InkSoft);
    bool m_isLevellingUp;

    public sealed record ContextData(PlayerHorseModel PlayerHorse);

    HorseBondLevelPopup()
    {
        m_levels = HorseBondScrollGrid.Build(out m_horseBondScrollGrid);
        m_levelUpButton = Ui.MainButton(Words.Of("trait.level_up_button"), LevelUpOnClick, "Give the gift");
    }

    [Scene("HorseBondLevelPopup")]
    static void Build(Scene scene)
    {
        var popup = new HorseBondLevelPopup { MenuFrameState = MenuFrameElements.InventoryButton };
        var level = Ui.Heading(Words.Of("horse.bond", 1), TextSize.Heading);
        Ui.Place(level, Align.Left);
        var figures = Ui.Label("", TextSize.Small, Align.Right, Palette.InkSoft);
        var bar = Ui.Progress(0, out var fill, "bad");
        bar.Get<LayoutElement>()!.Flexible = new(1, -1);
        var toNext = new Box("To the next") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, bar, figures };
        toNext.Add(new HorseMaxBondToggler { CheckXP = false });
        var head = new Box("Horse")
        {
            popup.m_horseComposite, new Row { Spacing = Gap.Base, Alignment = Align.Left },
            new HorseBondLevelUI(null, level.Get<LocaliseSmartText>()!), new HorseBondProgressUI(figures.Get<ASmartText>()!, fill),
            HorsePicture.Portrait(PictureSize),
            new Box("Bond")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
                level, HorseBondLabelUI.Build(), toNext, popup.m_about,
            },
        };
        scene.AddPopup(popup, Ui.Popup(popup.m_title, [head, popup.m_levels],
            [Ui.Button(Words.Of("BUTTON_BACK"), popup.Close, "Back"), popup.m_levelUpButton], Width));
    }

    [Tour("HorseBondLevelPopup", From = "StablesScreen")]
    static object Ridden() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!);

    public static void Launch(PlayerHorseModel playerHorse) =>
        FlowManager.Instance.ReliableTriggerWithContext("HorseBondLevelPopup", new ContextData(playerHorse));

    public void LevelUpOnClick()
    {
        var horse = Context.PlayerHorse;
        string gift = horse.BondLevelUpCostItemID ?? "";
        // The popup for the last new level may still be opening.
        if (m_isLevellingUp || !BondingManager.Instance.TryLevelUpBond(horse)) return;
        if (BalancingManager.Get<BondLevelDefTable>().GetLevelDef(horse.BondLevel) is not { } level) return;
        m_isLevellingUp = true;
        BondLevelUpPopup.Launch(new(horse, level), gift);
    }

    /// <summary>While items for the gift are missing, the button isn't the main one, but leads to them.</summary>
    protected override SceneObject? FirstSelected => Focus.CanReach(m_levelUpButton) ? m_levelUpButton : base.FirstSelected;

    protected override Task Fill(ContextData context)
    {
        m_isLevellingUp = false;
        m_title.Get<ASmartText>()!.Text = SmartTextParser.Escape(context.PlayerHorse.HorseName);
        m_horseComposite.Show(context.PlayerHorse);
        RefreshUI();
        m_horseBondScrollGrid.ScrollToLevel(Math.Clamp(context.PlayerHorse.BondLevel + 1, 0,
            BalancingManager.Get<BondLevelDefTable>().GetMaxLevel()));
        return Task.CompletedTask;
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        m_isLevellingUp = false;
        m_horseComposite.Show(Context.PlayerHorse);
        RefreshUI();
    }

    void RefreshUI()
    {
        var horse = Context.PlayerHorse;
        m_horseBondScrollGrid.RefreshUI(horse);
        m_levelUpButton.Active = !BondingManager.IsMaxBondLevel(horse);
        m_about.Get<LocaliseSmartText>()!.SetText(Words.Of("bonding.about"));
        if (!m_levelUpButton.Active) return;
        bool canLevelUp = BondingManager.CanLevelUp(horse);
        bool hasItem = !canLevelUp || Inventory.Instance.HasItemCount(horse.BondLevelUpCostItemID, horse.BondLevelUpCostAmount);
        var button = m_levelUpButton.Get<HxButton>()!;
        button.Interactable = canLevelUp;
        // The button only shows a small picture of the gift.
        if (!string.IsNullOrEmpty(horse.BondLevelUpCostItemID))
        {
            var gift = Words.Of($"item.name.{horse.BondLevelUpCostItemID}");
            m_about.Get<LocaliseSmartText>()!.SetText(canLevelUp ? Words.Of("bonding.gift", horse.BondLevelUpCostAmount, gift)
                : Words.Of("bonding.gift_later", SmartTextParser.Escape(horse.HorseName), horse.BondLevelUpCostAmount, gift));
        }
        // On the faded button, the colour for "not enough" would be unreadable.
        if (!string.IsNullOrEmpty(horse.BondLevelUpCostItemID))
            Utils.SetButtonItemCost(button, horse.BondLevelUpCostItemID, horse.BondLevelUpCostAmount, useCantAffordTextColour: canLevelUp,
                includeCurrentCount: true);
        Utils.SetButtonCTAState(button, hasItem, "trait.level_up_button", "trait.get_more_button");
        BondingManager.Instance.DismissBondLevelUpBadge(horse);
    }
}
