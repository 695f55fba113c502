using Quorvik.UI;
using static BondingManager;

/// <summary>The card of a bond level: its progress and rewards. A press opens all rewards of the level.</summary>
sealed class HorseBondLevelCardUI : ScrollGridObject
{
    public const float Width = 260, Height = 372;
    /// <summary>How far the hearts of future levels are desaturated.</summary>
    const float FutureGrey = 0.85f;

    readonly HorseBondLevelComposite m_horseBondLevelComposite = new();
    readonly UIDesaturate m_grey = new();
    SelectedHorseBondLevelData? m_data;

    HorseBondLevelCardUI() => VerticalAnchor = Anchor.ExpandSize;

    public static SceneObject Build()
    {
        var card = new HorseBondLevelCardUI();
        var heart = Heart(out var level, effect: card.m_grey);
        var bar = Ui.Progress(0, out var fill, "bad");
        bar.Get<LayoutElement>()!.Preferred = new(40, 14);
        var xp = Ui.FittingLine(Ui.Text(Words.Of(""), TextSize.Tag, colour: Palette.InkSoft));
        var rewards = Rewards(out var list);
        Box done = State("bonding.card.done", "good"), onWay = State("bonding.card.on_way", "leather"),
            ready = State("bonding.card.ready", "brassDark"), future = State("bonding.card.future", "common");
        var none = Ui.Text(Words.Of("bonding.card.nothing"), TextSize.Small, colour: Palette.InkSoft);
        var current = new Box("Next") { new LayoutElement { LeaveOut = true }, Skin.Ring("card", "chosen") };
        return new Box("Level", Pin.At(Align.Centre, Width, Height))
        {
            card, card.m_horseBondLevelComposite,
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = card.CardOnClick },
            new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Alignment = Align.Top, Expands = Axis.Width },
            new HorseBondLevelUI(level, null), new HorseBondXPUI(xp.Get<LocaliseSmartText>()!),
            new HorseBondXPProgressUI(bar, fill, null, current, null),
            new HorseBondLevelToggleUI
            {
                CompletedLevelUI = [done], CurrentInProgressUI = [onWay], CurrentReachedUI = [ready], FutureUI = [future],
            },
            new HorseBondRewardGroupUI(none, null, null, null),
            heart, new Box("State") { new Row { Alignment = Align.Centre }, done, onWay, ready, future }, bar, xp, rewards, none, current,
        };
    }

    public void Init(PlayerHorseModel playerHorse, BondLevelDef bondLevel)
    {
        m_data = new(playerHorse, bondLevel);
        Owner.Name = $"Level {bondLevel.Level}";
        m_horseBondLevelComposite.Show(m_data.Value);
        // The heart of the next level turns from grey to red with the progress.
        float full = m_data.Value.IsReached() ? 1 : !m_data.Value.IsTarget() ? 0
            : BondingManager.Instance.GetProgressToNextLevel(playerHorse.BondLevel, playerHorse.XPTowardsNextBondLevel);
        m_grey.Desaturate = FutureGrey * (1 - full);
    }

    public void CardOnClick()
    {
        if (m_data is { } data) BondRewardSummaryPopup.LaunchPopup(data);
    }

    /// <summary>Builds a heart with the number of the level in it.</summary>
    public static Box Heart(out ASmartText level, float size = 92, AMaterialEffect? effect = null)
    {
        var number = Ui.Heading("", size > 100 ? TextSize.Display : TextSize.Figure, Palette.Cream);
        level = number.Get<ASmartText>()!;
        return new("Heart")
        {
            new LayoutElement { Min = new(size), Preferred = new(size), Flexible = Vector2.Zero },
            new Box("Shape", Pin.At(Align.Centre, size, size)) { Skin.Picture(Skin.Icon("heart")), effect },
            new Box("Number", Pin.Fill(new(0, size * 0.1f, 0, 0))) { new Row { Alignment = Align.Centre }, number },
        };
    }

    static Box Rewards(out BondRewardCardList list) => BondRewardCardList.Build(2, 54, 112, isPreview: true, out list);

    static Box State(string key, string colour)
    {
        var label = Ui.FittingLine(Ui.Label(Words.Of(key), TextSize.Tag, colour: Palette.Cream));
        return new(key)
        {
            new LayoutElement { Min = new(-1, 28) }, new Row { Padding = new(12, 2), Alignment = Align.Centre },
            Skin.Surface("tag", "white"), new MasterColourUIGraphic(colour), label,
        };
    }
}
