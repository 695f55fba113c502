using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Builds the panel.</summary>
partial class CurrentTradeUI
{
    const int Slots = 4;
    const float Picture = 168;

    readonly TradeDefComposite m_tradeDefComposite = new();
    readonly ItemComposite m_outputItemComposite = new();
    readonly TradeInputItemUI[] m_inputItemSlots = new TradeInputItemUI[Slots];
    readonly LocaliseSmartText m_outputItemCountText, m_unlockText;
    readonly HxButton m_executeButton;
    /// <summary>Enabled while the player has all items for the trade.</summary>
    readonly TutorialTarget m_tutorialTarget = new("Trading.Swap") { Enabled = false };
    readonly TweenAnimator m_executeTradeTween;
    readonly Box m_lockedUI, m_unlockedUI, m_inventoryFullUI, m_executeTradeUI, m_executeTradeFlyUpOrigin,
        m_executeTradeSubscriberFlyUpOrigin,
        m_inputShield = new("Shield", active: false) { new LayoutElement { LeaveOut = true }, Ui.Veil() };

    CurrentTradeUI()
    {
        m_executeTradeTween = new()
        {
            AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Swapped(1, 1.22f, Ease.OutBack),
            ExitSequence = Swapped(1.22f, 1, Ease.OutCubic),
        };
        m_executeTradeFlyUpOrigin = new("Comes out", Pin.At(Align.Centre, Picture, Picture))
        {
            new LayoutElement { Preferred = new(Picture), Min = new(Picture) },
            new Box("Turns", Pin.Fill(0)) { m_executeTradeTween, ItemPicture.OnMat(Picture) },
        };
        Box count = Ui.Label(Words.Of("trading_screen.held", "0"), TextSize.Small, colour: Palette.InkSoft),
            unlock = Ui.Label(Words.Of("trading_screen.unlock_level", "1"));
        (m_outputItemCountText, m_unlockText) = (count.Get<LocaliseSmartText>()!, unlock.Get<LocaliseSmartText>()!);
        var button = Ui.MainButton(Words.Of("trading_screen.swap"), ExecuteTradeOnClick, "Swap", "friends");
        button.Add(new LayoutElement { Preferred = new(300, 78) });
        button.Add(m_tutorialTarget);
        m_executeButton = button.Get<HxButton>()!;
        m_executeTradeSubscriberFlyUpOrigin = Bonus();
        m_executeTradeUI = new("Can be swapped")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre }, new LayoutElement { Min = new(0, 78) }, button,
        };
        m_inventoryFullUI = Ui.Text(Words.Of("trading_screen.full"), TextSize.Body, colour: Palette.Warning);
        m_unlockedUI = new("Known") { Below(Gap.Tight), count, m_executeTradeUI, m_inventoryFullUI };
        m_lockedUI = new("Unknown")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, new LayoutElement { Min = new(0, 78) }, Ui.Icon("lock", 36), unlock,
        };
    }

    public static Box Build(out CurrentTradeUI current)
    {
        current = new();
        Box name = Ui.Heading(Words.Of("")), description = Ui.Text(Words.Of(""), TextSize.Body - 1);
        description.Add(new LayoutElement { Preferred = new(420, -1) });
        var slots = new Box("Goes in") { new Row { Spacing = Gap.Tight, Alignment = Align.Top } };
        for (int i = 0; i < Slots; i++) slots.Add(TradeInputItemUI.Build(out current.m_inputItemSlots[i]));
        return new("Swap")
        {
            current, current.m_tradeDefComposite,
            new Column { Padding = new(Gap.Base, Gap.Base), Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
            new Box("Comes out")
            {
                current.m_outputItemComposite, Below(Gap.Tight), new ItemNameUI(name.Get<LocaliseSmartText>()!),
                new ItemDescUI(description.Get<LocaliseSmartText>()!),
                name, current.m_executeTradeFlyUpOrigin, TradeDefTypeUI.Build(), description,
            },
            new Box("For")
            {
                Skin.Surface("well"), new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Alignment = Align.Top },
                Ui.Text(Words.Of("trading_screen.for"), TextSize.Small, colour: Palette.InkSoft), slots,
            },
            current.m_executeTradeSubscriberFlyUpOrigin, current.m_unlockedUI, current.m_lockedUI, current.m_inputShield,
        };
    }

    static Column Below(int spacing) => new() { Spacing = spacing, Alignment = Align.Top };

    static TweenSequence Swapped(float from, float to, Ease ease) => new([new TransformTweenTransition(0.34f)
    {
        { "Local Scale", new Vector3(from, from, 1), new Vector3(to, to, 1), ease },
    }]);

    static Box Bonus()
    {
        var bonus = new RewardItemComposite();
        return new("For members")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, bonus, new TradeSubscriberBonusUI(bonus),
            Ui.Icon("membership", 32), RewardLineUI.Build(TextSize.Small),
        };
    }
}
