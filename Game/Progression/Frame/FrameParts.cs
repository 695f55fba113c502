using Quorvik.UI;

/// <summary>Builds the parts of the menu frame.</summary>
sealed class FrameParts
{
    const float Height = 56;

    readonly Box m_ways, m_purse;

    public List<(MenuFrameElements Element, SceneObject Part)> Elements { get; } = [];
    public List<AMenuFrameAmountUI> Amounts { get; } = [];
    /// <summary>The names beside the icons of buttons.</summary>
    public List<SceneObject> Names { get; } = [];
    /// <summary>The counters of currencies, which open the store when pressed.</summary>
    public List<SceneObject> CurrencyButtons { get; } = [];
    public Box Frame { get; }
    public Box Back { get; }
    public Box Header { get; }
    public ASmartText HeaderText { get; }
    public LocaliseSmartText HeaderBinder { get; }
    public MenuFrameXPUI PlayerXP { get; private set; } = null!;
    public MenuFrameXPUI ClosetXP { get; private set; } = null!;
    public Box VelqorID { get; }
    /// <summary>Whether the title and the counters fit beside each other.</summary>
    public bool HasRoom => Layout.Preferred((RectTransform)m_ways.Transform, Axis.Width)
        + Layout.Preferred((RectTransform)m_purse.Transform, Axis.Width) + Gap.Tight <= ((RectTransform)m_ways.Transform).Rect.Width;

    public FrameParts()
    {
        Back = IconButton("back", MenuFrameElements.BackButton, static frame => frame.BackOnClick());
        Back.Add(new MirrorForRtl());
        Back.Add(new Quorvik.Tutorial.TutorialTarget($"Frame.{nameof(MenuFrameElements.BackButton)}"));
        Header = new Box("Header")
        {
            new LayoutElement { Preferred = new(-1, Height) },
            new Row { Padding = new(Gap.Roomy, 0), Alignment = Align.Centre },
            Skin.Surface("plate"),
            Ui.Heading("", TextSize.Figure, Palette.Cream).As(out var words),
        };
        words.Add(HeaderBinder = new());
        HeaderText = words.Get<ASmartText>()!;
        var id = Ui.Text(Words.Of("frame.player_number", ""), TextSize.Small, colour: Palette.CreamSoft);
        Frame = new Box("Frame")
        {
            new Box("Ways", Strip())
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Left },
                Back,
                IconButton("home", MenuFrameElements.MainHubButton, static frame => frame.MainHubOnClick()),
                Header,
            }.As(out m_ways),
            new Box("Purse", Strip())
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Right },
                Level("star", isPlayer: true),
                Level("hanger", isPlayer: false),
                Energy(),
                Money("coin-clover", CurrencyType.Scout, MenuFrameElements.ScoutTokens, FlyUpManager.FlyUpTypes.ScoutCurrency),
                Money("coin-shoe", CurrencyType.Soft, MenuFrameElements.SoftCurrency, FlyUpManager.FlyUpTypes.SC),
                Money("amber", CurrencyType.Premium, MenuFrameElements.PremiumCurrency, FlyUpManager.FlyUpTypes.PC),
                IconButton("cart", MenuFrameElements.StoreButton, static frame => frame.StoreOnClick()),
                IconButton("book", MenuFrameElements.StoryHubButton, static frame => frame.StoryHubOnClick(),
                    new MissionsFrameBadgeController()),
                Bag(),
            }.As(out m_purse),
            MenuFrameOfferwallCallout.Build(),
            new Box("Backend id")
            {
                // An unobtrusive place for the account ID, which support may ask for.
                new Box("Plate", Pin.At(Align.BottomRight, 0, 18, -Gap.Margin, 12), active: false)
                {
                    new CanvasGroup { Alpha = 0.7f, TakesPointers = false }, new SizeFitter { Fits = Axis.Width },
                    new Row { Alignment = Align.Centre }, id,
                }.As(out var plate),
                new VelqorIDUI(plate, id.Get<LocaliseSmartText>()!),
            }.As(out var corner),
        };
        VelqorID = corner;
    }

    static Pin Strip() => Pin.Along(Side.Top, Height) with { Position = new(0, -Gap.Roomy), Size = new(-2 * Gap.Margin, Height) };

    Box IconButton(string icon, MenuFrameElements element, Action<MenuFrameOverlay> clicked, ABadgeController? badge = null)
    {
        var door = new Box(element.ToString())
        {
            new LayoutElement { Min = new(Height, Height) },
            new Row { Padding = Gap.Tight, Spacing = Gap.Hair, Alignment = Align.Centre },
            new HxButton
            {
                Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = () => Pressed(clicked),
                Contents = [new SuperButtonImage(ButtonLook.Icon(icon, ButtonLook.Plate))],
            },
            badge,
        };
        var name = Ui.Label(Words.Of(NameOf(element.ToString())), TextSize.Small, colour: Palette.Cream);
        door.Add(name);
        Names.Add(name);
        Elements.Add((element, door));
        return door.Captioned(NameOf(element.ToString()));
    }

    /// <summary>
    /// New items are only marked on the ride, where the player finds them. In the yard, there is nothing to do with them.
    /// </summary>
    Box Bag()
    {
        var bag = IconButton("bag", MenuFrameElements.InventoryButton, static frame => frame.InventoryOnClick());
        bag.Add(new FlyUpTargetSetter(FlyUpManager.FlyUpTypes.InventoryItemMenuFrame));
        return bag;
    }

    Box Money(string icon, CurrencyType currency, MenuFrameElements element, FlyUpManager.FlyUpTypes flyUp)
    {
        var chip = Counter(element, icon, flyUp, out var amount);
        var counter = new MenuFrameCurrencyUI(currency, amount);
        chip.Add(counter);
        Amounts.Add(counter);
        chip.Add(CounterButton(chip.Name, static frame => frame.CurrencyOnClick()).As(out var store));
        CurrencyButtons.Add(store);
        return chip;
    }

    Box Energy()
    {
        var chip = Counter(MenuFrameElements.GameModeEnergy, "energy", FlyUpManager.FlyUpTypes.GameModeEnergy, out var amount);
        var timer = Ui.Text("", TextSize.Small, colour: Palette.CreamSoft);
        var counter = new MenuFrameEnergyUI(EnergyType.GameMode, amount, timer.Get<ASmartText>()!);
        chip.Add(timer);
        chip.Add(new Caption(Words.Of(NameOf(chip.Name))));
        chip.Add(counter);
        Amounts.Add(counter);
        return chip;
    }

    Box Counter(MenuFrameElements element, string icon, FlyUpManager.FlyUpTypes flyUp, out ASmartText amount)
    {
        var chip = Ui.Chip(icon, "0", out amount);
        chip.Name = element.ToString();
        // A minimum width, so that the other counters don't move when the number changes.
        chip.Add(new LayoutElement { Min = new(110, Height) });
        chip.Add(new FlyUpTargetSetter(flyUp));
        Elements.Add((element, chip));
        return chip;
    }

    Box Level(string icon, bool isPlayer)
    {
        var number = Ui.Label("", TextSize.Label, colour: Palette.Cream);
        var animator = new TweenAnimator
        {
            AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(), ExitSequence = Moves.FadeOut(),
            DisableSelfOnExitComplete = true,
        };
        string name = isPlayer ? nameof(MenuFrameElements.PlayerLevel) : nameof(MenuFrameElements.ClosetLevel);
        var level = new Box(name)
        {
            new LayoutElement { Preferred = new(-1, Height) },
            new Row { Padding = new(12, 0, 20, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            Skin.Surface("chip"),
            animator,
            LevelConnector.XPSign(icon, 36),
            number,
            new Box("Way")
            {
                new LayoutElement { Preferred = new(80, 16) },
                Skin.Surface("groove"),
                new Box("Fill") { Skin.Surface("bar", "brass"), new ImageSlicedFilled().As(out var fill), new MirrorForRtl() },
            },
            new MenuFrameXPUI(isPlayer, number.Get<ASmartText>()!, fill, animator).As(out var xp),
            new FlyUpTargetSetter(isPlayer ? FlyUpManager.FlyUpTypes.PlayerXP : FlyUpManager.FlyUpTypes.ClosetXP),
            CounterButton(name, isPlayer ? static frame => frame.PlayerLevelOnClick() : static frame => frame.ClosetLevelOnClick()),
            new Quorvik.Tutorial.TutorialTarget($"Frame.{name}"),
        };
        if (isPlayer) PlayerXP = xp;
        else ClosetXP = xp;
        return level;
    }

    /// <summary>A button over a counter, which is only visible when it is pointed at or selected.</summary>
    static Box CounterButton(string name, Action<MenuFrameOverlay> clicked) => new Box(name)
    {
        new LayoutElement { LeaveOut = true },
        new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Chip, Clicked = () => Pressed(clicked) },
    }.Captioned(NameOf(name));

    static string NameOf(string element) => element switch
    {
        nameof(MenuFrameElements.MainHubButton) => "settings.keys.home",
        nameof(MenuFrameElements.StoreButton) => "store.title",
        nameof(MenuFrameElements.StoryHubButton) => "missions.hub.title",
        nameof(MenuFrameElements.InventoryButton) => "inventory.title",
        _ => $"frame.name.{element}",
    };

    static void Pressed(Action<MenuFrameOverlay> clicked)
    {
        if (MenuFrameOverlay.Instance is { } frame) clicked(frame);
    }
}
