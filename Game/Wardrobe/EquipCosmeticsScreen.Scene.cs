using Quorvik.Tutorial;
using Quorvik.UI;
using RiderMotion;

/// <summary>Layout: the panel on the right; the rest shows the player and the horse.</summary>
sealed partial class EquipCosmeticsScreen
{
    const float PanelWidth = 720, Top = Ui.FrameHeight + Gap.Tight, CartHeight = 76;
    const MenuFrameElements Around = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.ClosetLevel
        | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton;

    internal static readonly (HorseCosmeticSlot Slot, string Icon)[] HorseTabs =
    [
        (HorseCosmeticSlot.None, "horse"), (HorseCosmeticSlot.Saddle, "saddle"), (HorseCosmeticSlot.Blanket, "rug"),
        (HorseCosmeticSlot.Bridle, "bridle"), (HorseCosmeticSlot.BreastCollar, "breast-collar"), (HorseCosmeticSlot.Boots, "horse-boots"),
        (HorseCosmeticSlot.Mane, "mane"), (HorseCosmeticSlot.TrailEffect, "sparkle"),
    ];

    internal static readonly (AvatarCosmeticSlot Slot, string Icon)[] RiderTabs =
    [
        (AvatarCosmeticSlot.None, "hanger"), (AvatarCosmeticSlot.Hair, "hair"), (AvatarCosmeticSlot.Face, "face"),
        (AvatarCosmeticSlot.Body, "body"), (AvatarCosmeticSlot.Hat, "hat"), (AvatarCosmeticSlot.Top, "top"),
        (AvatarCosmeticSlot.OverTop, "jacket"), (AvatarCosmeticSlot.Bottoms, "trousers"), (AvatarCosmeticSlot.Footwear, "boots"),
        (AvatarCosmeticSlot.Neckwear, "scarf"), (AvatarCosmeticSlot.Hosiery, "socks"),
    ];

    internal static readonly Dictionary<AvatarCosmeticSlot, Gesture> Reactions = new()
    {
        [AvatarCosmeticSlot.Hat] = Gesture.TipHat, [AvatarCosmeticSlot.Hair] = Gesture.TipHat,
        [AvatarCosmeticSlot.HairColour] = Gesture.TipHat,
        [AvatarCosmeticSlot.Face] = Gesture.TipHat, [AvatarCosmeticSlot.EyeColour] = Gesture.TipHat,
        [AvatarCosmeticSlot.Top] = Gesture.SmoothTop, [AvatarCosmeticSlot.OverTop] = Gesture.SmoothTop,
        [AvatarCosmeticSlot.Neckwear] = Gesture.SmoothTop, [AvatarCosmeticSlot.SkinColour] = Gesture.SmoothTop,
        [AvatarCosmeticSlot.Bottoms] = Gesture.LookDown, [AvatarCosmeticSlot.Body] = Gesture.LookDown,
        [AvatarCosmeticSlot.Footwear] = Gesture.ShowFoot, [AvatarCosmeticSlot.Hosiery] = Gesture.ShowFoot,
    };

    readonly TackRoom m_room;
    readonly Box m_shareButton;

    EquipCosmeticsScreen(TackRoom room, Box shareButton) => (m_room, m_shareButton) = (room, shareButton);

    protected override void ShowCartSum()
    {
        var sum = new List<string>();
        foreach (var currency in (ReadOnlySpan<CurrencyType>)[CurrencyType.Soft, CurrencyType.Premium])
        {
            int cost = CostOf(currency);
            if (cost > 0) sum.Add(Utils.GetCurrencyCostString(currency, cost, useCantAffordTextColour: false)!);
        }
        CartButton.SetContent(new SuperButtonLocalisedText(Words.Of(sum.Count > 0 ? "wardrobe.cart" : "wardrobe.cart.empty")));
        if (sum.Count > 0) CartButton.SetContent(new SuperButtonCostText(string.Join("  ", sum)));
        else CartButton.UnsetContent<SuperButtonCostText>();
    }

    const string FirstOutfit = "Intro_Dress";

    [Scene("EquipCosmeticsScreen")]
    static void Build(Scene scene)
    {
        scene.Add(TackRoom.Build(out var room).As(out var all));
        EquipCosmeticsScreen screen = null!;
        var (horsePanel, horseUI) = HorsePanel(room, out var changeHorse, out var horseUpsell);
        var (riderPanel, riderUI) = RiderPanel(room, out var riderUpsell);
        var modes = Modes(mode => screen.SetEquipModeOnClick(mode), out var riderToggle, out var horseToggle);
        var cart = Cart(() => screen.CartOnClick(), out var badge, out var count).Taught("Wardrobe.Cart");
        // For the first outfit, there is only a button to confirm it.
        var confirm = Ui.MainButton(Words.Of("wardrobe.first_outfit"), riderUI.FTUEConfirmOutfitOnClick, "That is me", "tick");
        confirm.Add(new LayoutElement { Preferred = new(-1, CartHeight) });
        confirm.Add(new FTUEToggler(FirstOutfit, enable: true));
        var undo = Plate("undo", () => screen.UndoOnClick(), "Undo");
        var redo = Plate("redo", () => screen.RedoOnClick(), "Redo");
        var defaults = Plate("refresh", () => screen.EquipDefaultsOnClick(), "Defaults");
        var share = Plate("camera", () => screen.HandleSocialShareButton(), "Picture");
        var trail = Trail(room, out var trailToggle);
        var controls = new UITouchCameraControls();
        screen = new(room, share)
        {
            EquipHorseCosmeticsUI = horseUI, EquipAvatarCosmeticsUI = riderUI, HorseUIObjects = [changeHorse, trail],
            HorseToggle = horseToggle, AvatarToggle = riderToggle,
            CartButton = cart.Get<HxButton>()!, CartBadge = badge, CartBadgeText = count,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            EquipDefaultsButtonForAvatar = true, CameraControls = controls, ResetTweenTime = 0.45f,
            HorseRotationSetup = Turned(room.HorseTarget), AvatarRotationSetup = Turned(room.RiderTarget),
            SecondaryGameObjects = [all], MenuFrameState = Around, DisableInputActionMaps = true,
            MusicType = AudioManager.MusicTypes.Wardrobe, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
        };
        scene.AddScreen(screen,
            new Box("View") { new Image { Colour = Colour.Clear }, controls,
                new FigureTurning { Screen = screen, Controls = controls } },
            new Box("Wardrobe", Pin.Along(Side.Right, PanelWidth) with
            {
                Position = new(-Gap.Margin, (Gap.Margin - Top) / 2), Size = new(PanelWidth, -Top - Gap.Margin),
            })
            {
                new Box("Paper")
                {
                    Ui.Paper(), new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Right, Pace.PanelIn) },
                    new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Expands = Axis.Width }, modes, riderPanel, horsePanel, cart,
                    confirm,
                    new FTUEToggler(FirstOutfit, enable: false) { TargetObject = modes },
                    new FTUEToggler(FirstOutfit, enable: false) { TargetObject = cart },
                },
            }.As(out var panel),
            new Box("Below", Pin.Along(Side.Bottom, 0) with
            {
                Position = new(-(PanelWidth + Gap.Margin) / 2, Gap.Margin), Size = new(-PanelWidth - 3 * Gap.Margin, 0),
            })
            {
                new Column { Spacing = Gap.Tight, Alignment = Align.Bottom }, new SizeFitter { Fits = Axis.Height }, new FingerRoom(),
                FigureTurning.Hint(), riderUpsell, horseUpsell, changeHorse,
                new Box("Tools")
                {
                    new Row { Spacing = Gap.Tight, Alignment = Align.Bottom, KeepsSides = true }, new FingerRoom(),
                    undo, redo, defaults, trail, share,
                },
            });
        room.Panel = panel.Transform;
        // Shows the trail while the player chooses one.
        horseUI.OnSettingsApplied += slot => trailToggle.IsOn = slot == HorseCosmeticSlot.TrailEffect;
    }

    static (Box, EquipHorseCosmeticsUI) HorsePanel(TackRoom room, out Box changeHorse, out Box upsell)
    {
        var (tabs, buttons) = (new List<Box>(), new List<HorseCosmeticCategoryButtonUI>());
        foreach (var (slot, icon) in HorseTabs)
        {
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = new HorseCosmeticCategoryButtonUI(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        EquipHorseCosmeticsUI panel = null!;
        var name = new HorseModelComposite();
        HxButton[] steps = [Step("arrow-left", -1), Step("arrow-right", 1)];
        changeHorse = new("Horses")
        {
            name, new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, new FingerRoom(),
            Named("Last horse", steps[0]), Who(), Named("Next horse", steps[1]),
        };
        var nobody = Ui.Empty("horse-head", Words.Of("wardrobe.nobody.title"), Words.Of("wardrobe.nobody.body"));
        nobody.Transform.Pin = Pin.Fill(new(CosmeticGrid.TabSize + Gap.Tight, 0, 0, 0));
        nobody.Add(new LayoutElement { LeaveOut = true });
        var box = CosmeticGrid.Panel("Tack", tabs, out var grid);
        box.Add(nobody);
        box.Add(panel = new()
        {
            NobodyUI = nobody,
            ScrollGrid = grid, EquipSlotSettings = room.HorseViews, HorseComposite = room.HorseComposite, Horse3DInstance = room.Horse,
            ActiveTraitsHorseModelComposite = name, CategoryButtons = buttons, ChangeHorseButtons = steps,
            CosmeticSecondaryGroup = new Dictionary<HorseCosmeticSlot, HorseCosmeticSlot>
            {
                [HorseCosmeticSlot.Mane] = HorseCosmeticSlot.Tail,
            },
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, SoundOf),
            SubscriberCosmeticUpsellUI = upsell = Upsell(),
        });
        return (box.Taught("Wardrobe.Pieces"), panel);

        HxButton Step(string icon, int direction) => new()
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plate, Contents = [new SuperButtonImage(ButtonLook.Icon(icon, ButtonLook.Plate))],
            Clicked = () => panel.ChangeHorseOnClick(direction),
        };
    }

    static (Box, EquipAvatarCosmeticsUI) RiderPanel(TackRoom room, out Box upsell)
    {
        // New players own only one outfit, so they choose hair, face and body first.
        bool isFirst = TutorialManager.Exists && !TutorialManager.Instance.IsTutorialFinished(FirstOutfit);
        var (tabs, buttons) = (new List<Box>(), new List<AvatarCosmeticCategoryButtonUI>());
        foreach (var (slot, icon) in RiderTabs)
        {
            if (isFirst && slot is not (AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Body)) continue;
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = new AvatarCosmeticCategoryButtonUI(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        var box = CosmeticGrid.Panel("Clothes", tabs, out var grid);
        var panel = new EquipAvatarCosmeticsUI
        {
            DefaultActiveSlot = isFirst ? AvatarCosmeticSlot.Hair : AvatarCosmeticSlot.None,
            ScrollGrid = grid, EquipSlotSettings = room.RiderViews, AvatarComposite = room.RiderComposite, CategoryButtons = buttons,
            AvatarAnimator = room.RiderTarget.Owner.Get<AvatarGestures>(), ReactionAnimTriggers = Reactions,
            CosmeticSecondaryGroup = new Dictionary<AvatarCosmeticSlot, AvatarCosmeticSlot>
            {
                [AvatarCosmeticSlot.Hair] = AvatarCosmeticSlot.HairColour, [AvatarCosmeticSlot.Face] = AvatarCosmeticSlot.EyeColour,
                [AvatarCosmeticSlot.Body] = AvatarCosmeticSlot.SkinColour,
            },
            CosmeticTapSound = Enum.GetValues<AvatarCosmeticSlot>().ToDictionary(slot => slot, SoundOf),
            SubscriberCosmeticUpsellUI = upsell = Upsell(),
        };
        box.Add(panel);
        return (box, panel);
    }

    internal static string SoundOf(HorseCosmeticSlot slot) => slot switch
    {
        HorseCosmeticSlot.Blanket => UiSounds.Clothes,
        HorseCosmeticSlot.Mane or HorseCosmeticSlot.Tail or HorseCosmeticSlot.TailAccessory => UiSounds.Hair,
        HorseCosmeticSlot.TrailEffect => UiSounds.StarFill,
        _ => UiSounds.Tack,
    };

    internal static string SoundOf(AvatarCosmeticSlot slot) => slot switch
    {
        AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.HairColour or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.EyeColour =>
            UiSounds.Hair,
        AvatarCosmeticSlot.Footwear => UiSounds.Tack,
        _ => UiSounds.Clothes,
    };

    internal static UITouchCameraControls.InputSetup Turned(Transform figure) => new()
    {
        TargetTransform = figure, HorizontalRotPerDragUnit = -0.35f, VerticalRotPerDragUnit = 0, MomentumEnabled = true,
    };

    internal static Box Modes(Action<EquipMode> chosen, out HxToggle rider, out HxToggle horse)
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

    internal static Box Cart(Action clicked, out SceneObject badge, out ASmartText count)
    {
        var button = Ui.MainButton(Words.Of("wardrobe.cart"), clicked, "Cart", "cart");
        button.Add(new LayoutElement { Preferred = new(-1, CartHeight) });
        var number = Ui.Badge("0");
        number.Transform.Pin = Pin.At(Align.TopRight, 28, 28, -Gap.Tight, -Gap.Tight);
        button.Add(number);
        (badge, count) = (number, number.GetBelow<ASmartText>()!);
        return button;
    }

    /// <summary>Builds the name of the figure that is dressed.</summary>
    internal static Box Who()
    {
        var name = Ui.Heading("", TextSize.Heading, Palette.Cream);
        return new("Who")
        {
            Skin.Surface("plate"), new LayoutElement { Preferred = new(-1, 62), Min = new(220, 62) },
            new Row { Padding = new(Gap.Roomy, 0), Spacing = Gap.Tight, Alignment = Align.Centre },
            new HorseNameUI(name.Get<ASmartText>()!), name,
        };
    }

    static Box Upsell() => new("For members", active: false)
    {
        new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
        new HxButton
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = SubscriberCosmeticsUpsellOnClick,
            Contents = [new SuperButtonImage(Skin.Icon("membership")), new SuperButtonLocalisedText("wardrobe.members")],
        },
    };

    static Box Trail(TackRoom room, out HxToggle toggle)
    {
        toggle = new()
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plate,
            Contents = [new SuperButtonImage(ButtonLook.Icon("sparkle", ButtonLook.Plate))],
        };
        return new("Trail")
        {
            Square(), new Row { Alignment = Align.Centre }, toggle, new HorseTrailPreviewToggler(toggle) { HorseInstance = room.Horse },
        };
    }

    internal static Box Plate(string icon, Action clicked, string name)
    {
        var button = Ui.IconButton(icon, clicked, name, ButtonLook.Plate);
        button.Add(Square());
        return button;
    }

    internal static Box Named(string name, HxButton button) => new(name)
    {
        Square(), new Row { Alignment = Align.Centre }, button, new MirrorForRtl(),
    };
    internal static LayoutElement Square() => new() { Preferred = new(62, 62) };
}
