using Quorvik.UI;
using RiderMotion;
using static ASelectCosmeticsScreen;

/// <summary>
/// Elements and settings that the screens for dressing share: the wardrobe, the one for style shows, and the one for races with a theme.
/// </summary>
static class DressingParts
{
    const float PanelWidth = 720, StripWidth = 1100, MainButtonHeight = 76, Top = Ui.FrameHeight + Gap.Tight;

    static readonly (HorseCosmeticSlot Slot, string Icon)[] s_horseTabs =
    [
        (HorseCosmeticSlot.None, "horse"), (HorseCosmeticSlot.Saddle, "saddle"), (HorseCosmeticSlot.Blanket, "rug"),
        (HorseCosmeticSlot.Bridle, "bridle"), (HorseCosmeticSlot.BreastCollar, "breast-collar"), (HorseCosmeticSlot.Boots, "horse-boots"),
        (HorseCosmeticSlot.Mane, "mane"), (HorseCosmeticSlot.TrailEffect, "sparkle"),
    ];

    static readonly (AvatarCosmeticSlot Slot, string Icon)[] s_riderTabs =
    [
        (AvatarCosmeticSlot.None, "hanger"), (AvatarCosmeticSlot.Hair, "hair"), (AvatarCosmeticSlot.Face, "face"),
        (AvatarCosmeticSlot.Body, "body"), (AvatarCosmeticSlot.Hat, "hat"), (AvatarCosmeticSlot.Top, "top"),
        (AvatarCosmeticSlot.OverTop, "jacket"), (AvatarCosmeticSlot.Bottoms, "trousers"), (AvatarCosmeticSlot.Footwear, "boots"),
        (AvatarCosmeticSlot.Neckwear, "scarf"), (AvatarCosmeticSlot.Hosiery, "socks"),
    ];

    /// <summary>The gesture that the figure makes after a change of a slot.</summary>
    public static readonly Dictionary<AvatarCosmeticSlot, Gesture> Reactions = new()
    {
        // For the list of all pieces.
        [AvatarCosmeticSlot.None] = Gesture.SmoothTop,
        [AvatarCosmeticSlot.Hat] = Gesture.TipHat, [AvatarCosmeticSlot.Hair] = Gesture.TipHat,
        [AvatarCosmeticSlot.HairColour] = Gesture.TipHat,
        [AvatarCosmeticSlot.Face] = Gesture.TipHat, [AvatarCosmeticSlot.EyeColour] = Gesture.TipHat,
        [AvatarCosmeticSlot.Top] = Gesture.SmoothTop, [AvatarCosmeticSlot.OverTop] = Gesture.SmoothTop,
        [AvatarCosmeticSlot.Neckwear] = Gesture.SmoothTop, [AvatarCosmeticSlot.SkinColour] = Gesture.SmoothTop,
        [AvatarCosmeticSlot.Bottoms] = Gesture.LookDown, [AvatarCosmeticSlot.Body] = Gesture.LookDown,
        [AvatarCosmeticSlot.Footwear] = Gesture.ShowFoot, [AvatarCosmeticSlot.Hosiery] = Gesture.ShowFoot,
    };

    /// <summary>Builds a tab for each slot of the horse, except for one.</summary>
    public static List<Box> TabsForHorse(out List<ACosmeticCategoryButtonUI<HorseCosmeticSlot, HorseCosmeticDef>> buttons,
        HorseCosmeticSlot? except = null) =>
        Tabs(s_horseTabs.Where(tab => tab.Slot != except), static (slot, toggle) => new HorseCosmeticCategoryButtonUI(slot, toggle),
            out buttons);

    /// <summary>Builds a tab for each slot of the player that is shown.</summary>
    public static List<Box> TabsForRider(out List<ACosmeticCategoryButtonUI<AvatarCosmeticSlot, AvatarCosmeticDef>> buttons,
        Predicate<AvatarCosmeticSlot> isShown) =>
        Tabs(s_riderTabs.Where(tab => isShown(tab.Slot)), static (slot, toggle) => new AvatarCosmeticCategoryButtonUI(slot, toggle),
            out buttons);

    static List<Box> Tabs<TSlot, TDef>(IEnumerable<(TSlot Slot, string Icon)> slots,
        Func<TSlot, HxToggle, ACosmeticCategoryButtonUI<TSlot, TDef>> build, out List<ACosmeticCategoryButtonUI<TSlot, TDef>> buttons)
        where TSlot : struct, Enum
        where TDef : class, ICosmeticDef
    {
        buttons = [];
        var tabs = new List<Box>();
        foreach (var (slot, icon) in slots)
        {
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = build(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        return tabs;
    }

    /// <summary>Builds the area in which the player turns the figures.</summary>
    public static Box View(ASelectCosmeticsScreen screen, UITouchCameraControls controls) => new("View")
    {
        new Image { Colour = Colour.Clear }, controls, new FigureTurning { Screen = screen, Controls = controls },
    };

    /// <summary>Builds the strip above the figures that says what is wanted.</summary>
    public static Box Strip(float height, Box contents) => new("Wishes", Pin.Along(Side.Top, height) with
    {
        Position = new(-(PanelWidth + Gap.Margin) / 2, -Top), Size = new(-PanelWidth - 3 * Gap.Margin, height),
    })
    {
        Ui.NoWider(StripWidth, contents),
    };

    /// <summary>Builds the panel on the right with the lists of cosmetics.</summary>
    public static Box Panel(TackRoom room, params SceneObject[] contents)
    {
        var panel = new Box("Wardrobe", Pin.Along(Side.Right, PanelWidth) with
        {
            Position = new(-Gap.Margin, (Gap.Margin - Top) / 2), Size = new(PanelWidth, -Top - Gap.Margin),
        })
        {
            new Box("Paper")
            {
                Ui.Paper(), new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Right, Pace.PanelIn) },
                new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Expands = Axis.Width }, contents,
            },
        };
        room.Panel = panel.Transform;
        return panel.Taught("Wardrobe.Panel");
    }

    /// <summary>Builds the area below the figures, with a row of tools at the bottom.</summary>
    public static Box Below(SceneObject[] above, params SceneObject[] tools) => new("Below", Pin.Along(Side.Bottom, 0) with
    {
        // Leaves space for the captions of the tools below them.
        Position = new(-(PanelWidth + Gap.Margin) / 2, Gap.Margin + Gap.Tight), Size = new(-PanelWidth - 3 * Gap.Margin, 0),
    })
    {
        new Column { Spacing = Gap.Tight, Alignment = Align.Bottom }, new SizeFitter { Fits = Axis.Height }, above,
        new Box("Tools")
        {
            new Row { Spacing = Gap.Tight, Alignment = Align.Bottom, KeepsSides = true }, tools,
        }.Taught("Wardrobe.Tools"),
    };

    /// <summary>Builds the main button beside a small button for the cart.</summary>
    public static Box WayOn(Box cart, Box main)
    {
        main.Add(new LayoutElement { Preferred = new(-1, MainButtonHeight), Flexible = new(1, -1) });
        return new("Way on") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, cart, main };
    }

    /// <summary>Builds a small button for the cart with the number of pieces in it.</summary>
    public static Box Cart(Action clicked, out Box badge)
    {
        var cart = Ui.IconButton("cart", clicked, "Cart");
        cart.Add(badge = Ui.Badge("0"));
        return cart;
    }

    /// <summary>Builds a note that the list is filtered, with a button that removes the filter.</summary>
    public static Box FilterNote(Action clear, params SceneObject[] words) => new("Filter", active: false)
    {
        Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Tight, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        words, Ui.IconButton("close", clear, "All pieces"),
    };

    /// <summary>Builds the name of the horse between two buttons that change to another one.</summary>
    /// <param name="steps">The two buttons.</param>
    /// <param name="name">Passes the horse to the name.</param>
    public static Box ChangeHorse(Action<int> change, out HxButton[] steps, out HorseModelComposite name, SceneObject? besideName = null)
    {
        steps = [Step("arrow-left", -1), Step("arrow-right", 1)];
        var who = NamePlate();
        who.Add(besideName);
        return new Box("Horses")
        {
            (name = new()), new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
            Named("Last horse", steps[0]), who, Named("Next horse", steps[1]),
        }.Taught("Wardrobe.Horses");

        HxButton Step(string icon, int direction) => new()
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plate,
            Contents = [new SuperButtonImage(ButtonLook.Icon(icon, ButtonLook.Plate), IsArrow: true)], Clicked = () => change(direction),
        };
    }

    public static string SoundOf(HorseCosmeticSlot slot) => slot switch
    {
        HorseCosmeticSlot.Blanket => UiSounds.Clothes,
        HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail or HorseCosmeticSlot.TailAccessory => UiSounds.Hair,
        HorseCosmeticSlot.TrailEffect => UiSounds.StarFill,
        _ => UiSounds.Tack,
    };

    public static string SoundOf(AvatarCosmeticSlot slot) => slot switch
    {
        AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.HairColour or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.EyeColour =>
            UiSounds.Hair,
        AvatarCosmeticSlot.Footwear => UiSounds.Tack,
        _ => UiSounds.Clothes,
    };

    /// <summary>Dragging turns the figure around its vertical axis.</summary>
    public static UITouchCameraControls.InputSetup Turned(Transform figure) => new()
    {
        TargetTransform = figure, HorizontalRotPerDragUnit = -0.35f, VerticalRotPerDragUnit = 0, MomentumEnabled = true,
    };

    /// <summary>Builds the tabs that select whether the player or the horse is dressed.</summary>
    public static Box Modes(Action<EquipMode> chosen, out HxToggle rider, out HxToggle horse)
    {
        var group = new SuperToggleGroup();
        Box you = Mode("Rider", "rider", "wardrobe.mode.rider", EquipMode.Avatar, out rider),
            hers = Mode("Horse", "horse-head", "wardrobe.mode.horse", EquipMode.Horse, out horse);
        return new("Modes") { group, new PadTabs(byTriggers: true), new Row { Spacing = Gap.Tight, Expands = Axis.Width }, you, hers };

        Box Mode(string name, string icon, string text, EquipMode mode, out HxToggle toggle) => new(name)
        {
            new LayoutElement { Preferred = new(100, 62), Flexible = new(1, -1) },
            new Row { Spacing = Gap.Tight, Alignment = Align.Centre },
            (toggle = new()
            {
                Config = ButtonLook.Config, Group = group,
                Contents = [new SuperButtonImage(Skin.Icon(icon)), new SuperButtonLocalisedText(text)],
                OnValueChanged = isOn => { if (isOn) chosen(mode); },
            }),
        };
    }

    /// <summary>Builds the name of the figure that is dressed.</summary>
    static Box NamePlate()
    {
        var name = Ui.Heading("", TextSize.Heading, Palette.Cream);
        return new("Who")
        {
            Skin.Surface("plate"), new LayoutElement { Preferred = new(-1, 62), Min = new(220, 62) },
            new Row { Padding = new(Gap.Roomy, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            new HorseNameUI(name.Get<ASmartText>()!), name,
        };
    }

    /// <summary>Builds a square button with an icon, on a plate.</summary>
    public static Box Plate(string icon, Action clicked, string name)
    {
        var button = Ui.IconButton(icon, clicked, name, ButtonLook.Plate);
        button.Add(Square());
        return button;
    }

    static Box Named(string name, HxButton button) => new(name)
    {
        Square(), new Row { Alignment = Align.Centre }, button,
    };

    public static LayoutElement Square() => new() { Preferred = new(62, 62) };
}
