using Quorvik.Tutorial;
using Quorvik.UI;
using RiderMotion;

/// <summary>Layout: the panel on the right; the rest shows the player and the horse.</summary>
sealed partial class EquipCosmeticsScreen
{
    const float CartHeight = 76, WhyNotHeight = 52;
    const MenuFrameElements Around = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.ClosetLevel
        | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton;

    readonly Box m_shareButton;

    EquipCosmeticsScreen(TackRoom room, Box shareButton) : base(room) => m_shareButton = shareButton;

    /// <summary>Says above the button for the cart why a piece that is tried on can't be bought.</summary>
    public required Box WhyNot { get; init; }

    protected override void ShowCartSum()
    {
        List<string> sum = [], missing = [];
        foreach (var currency in (ReadOnlySpan<CurrencyType>)[CurrencyType.Soft, CurrencyType.Premium])
        {
            int cost = CostOf(currency), left = cost - Inventory.Instance.GetCurrency(currency);
            if (cost > 0) sum.Add(Utils.GetCurrencyCostString(currency, cost, useCantAffordTextColour: false)!);
            if (cost > 0 && left > 0) missing.Add(Utils.GetCurrencyCostString(currency, left, useCantAffordTextColour: false)!);
        }
        var locked = Sessions.SelectMany(static session => session.LockedCosmetics).ToList();
        var shown = locked.Find(piece => piece == CurrentCosmeticsUI.CurrentlySelectedCosmetic)
            ?? (missing.Count == 0 ? locked.FirstOrDefault() : null);
        WhyNot.Active = shown != null || missing.Count > 0;
        if (WhyNot.Active)
            WhyNot.GetBelow<ASmartText>()!.Text = shown == null ? Words.Of("wardrobe.cart.short", string.Join("  ", missing))
                : Words.Of("wardrobe.cart.locked", shown.GetLocalisedDisplayName(), shown.GetLockReason());
        CartButton.SetContent(new SuperButtonLocalisedText(Words.Of(
            sum.Count > 0 ? "wardrobe.cart" : locked.Count > 0 ? "wardrobe.cart.trying" : "wardrobe.cart.empty")));
        if (sum.Count > 0) CartButton.SetContent(new SuperButtonCostText(string.Join("  ", sum)));
        else CartButton.UnsetContent<SuperButtonCostText>();
    }

    [Scene("EquipCosmeticsScreen")]
    static void Build(Scene scene)
    {
        scene.Add(TackRoom.Build(out var room).As(out var all));
        EquipCosmeticsScreen screen = null!;
        var (horsePanel, horseUI) = HorsePanel(room, out var changeHorse, out var horseUpsell);
        var (riderPanel, riderUI) = RiderPanel(room, out var riderUpsell);
        var modes = DressingParts.Modes(mode => screen.SetEquipModeOnClick(mode), out var riderToggle, out var horseToggle);
        var cart = Cart(() => screen.CartOnClick(), out var badge, out var count).Taught("Wardrobe.Cart");
        var whyNot = WhyNotNote();
        // For the first outfit, there is only a button to confirm it.
        var confirm = Ui.MainButton(Words.Of("wardrobe.first_outfit"), riderUI.FTUEConfirmOutfitOnClick, "That is me", "tick");
        confirm.Add(new LayoutElement { Preferred = new(-1, CartHeight) });
        confirm.Add(new FTUEToggler(Lessons.FirstOutfit, enable: true));
        var undo = DressingParts.Plate("undo", () => screen.UndoOnClick(), "Undo").Captioned("wardrobe.undo").Taught("Wardrobe.Undo");
        var redo = DressingParts.Plate("redo", () => screen.RedoOnClick(), "Redo").Captioned("wardrobe.redo").Taught("Wardrobe.Redo");
        var defaults = DressingParts.Plate("saddle", () => screen.EquipDefaultsOnClick(), "Defaults").Captioned("wardrobe.usual_tack");
        var share = DressingParts.Plate("camera", () => screen.HandleSocialShareButton(), "Picture");
        var trail = Trail(room, out var trailToggle);
        var controls = new UITouchCameraControls();
        screen = new(room, share)
        {
            EquipHorseCosmeticsUI = horseUI, EquipAvatarCosmeticsUI = riderUI, HorseUIObjects = [changeHorse, trail],
            HorseToggle = horseToggle, AvatarToggle = riderToggle,
            WhyNot = whyNot, CartButton = cart.Get<HxButton>()!, CartBadge = badge, CartBadgeText = count,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            EquipDefaultsButtonForAvatar = true, CameraControls = controls, ResetTweenTime = 0.45f,
            HorseRotationSetup = DressingParts.Turned(room.HorseTarget),
            AvatarRotationSetup = DressingParts.Turned(room.RiderTarget),
            SecondaryGameObjects = [all], MenuFrameState = Around, DisableInputActionMaps = true,
            MusicType = AudioManager.MusicTypes.Wardrobe, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
        };
        var panel = DressingParts.Panel(room, modes, riderPanel, horsePanel, whyNot, cart, confirm);
        foreach (var hidden in (Box[])[modes, cart])
            panel.Add(new FTUEToggler(Lessons.FirstOutfit, enable: false) { TargetObject = hidden });
        scene.AddScreen(screen, DressingParts.View(screen, controls), panel,
            DressingParts.Below([FigureTurning.Hint(), riderUpsell, horseUpsell, changeHorse], undo, redo, defaults, trail, share));
        // Shows the trail while the player chooses one.
        horseUI.OnSettingsApplied += slot => trailToggle.IsOn = slot == HorseCosmeticSlot.TrailEffect;
    }

    static (Box, EquipHorseCosmeticsUI) HorsePanel(TackRoom room, out Box changeHorse, out Box upsell)
    {
        EquipHorseCosmeticsUI panel = null!;
        changeHorse = DressingParts.ChangeHorse(step => panel.ChangeHorseOnClick(step), out var steps, out var name);
        var nobody = Ui.Empty("horse-head", Words.Of("wardrobe.nobody.title"), Words.Of("wardrobe.nobody.body"));
        nobody.Transform.Pin = Pin.Fill(new(CosmeticGrid.TabSize + Gap.Tight, 0, 0, 0));
        nobody.Add(new LayoutElement { LeaveOut = true });
        var box = CosmeticGrid.Panel("Tack", DressingParts.TabsForHorse(out var buttons), out var grid);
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
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, DressingParts.SoundOf),
            SubscriberCosmeticUpsellUI = upsell = Upsell(),
        });
        return (box.Taught("Wardrobe.Pieces"), panel);
    }

    static (Box, EquipAvatarCosmeticsUI) RiderPanel(TackRoom room, out Box upsell)
    {
        // New players own only one outfit and a helmet, so they choose hair, face, body and whether to wear the helmet.
        bool isFirst = TutorialManager.Exists && !TutorialManager.Instance.IsTutorialFinished(Lessons.FirstOutfit);
        var tabs = DressingParts.TabsForRider(out var buttons,
            slot => !isFirst
            || slot is AvatarCosmeticSlot.Hair or AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Body or AvatarCosmeticSlot.Hat);
        var box = CosmeticGrid.Panel("Clothes", tabs, out var grid);
        var panel = new EquipAvatarCosmeticsUI
        {
            DefaultActiveSlot = isFirst ? AvatarCosmeticSlot.Hair : AvatarCosmeticSlot.None,
            ScrollGrid = grid, EquipSlotSettings = room.RiderViews, AvatarComposite = room.RiderComposite, CategoryButtons = buttons,
            AvatarAnimator = room.RiderTarget.Owner.Get<AvatarGestures>(), ReactionAnimTriggers = DressingParts.Reactions,
            CosmeticSecondaryGroup = new Dictionary<AvatarCosmeticSlot, AvatarCosmeticSlot>
            {
                [AvatarCosmeticSlot.Hair] = AvatarCosmeticSlot.HairColour, [AvatarCosmeticSlot.Face] = AvatarCosmeticSlot.EyeColour,
                [AvatarCosmeticSlot.Body] = AvatarCosmeticSlot.SkinColour,
            },
            CosmeticTapSound = Enum.GetValues<AvatarCosmeticSlot>().ToDictionary(slot => slot, DressingParts.SoundOf),
            SubscriberCosmeticUpsellUI = upsell = Upsell(),
        };
        box.Add(panel);
        return (box, panel);
    }

    static Box Cart(Action clicked, out SceneObject badge, out ASmartText count)
    {
        var button = Ui.MainButton(Words.Of("wardrobe.cart"), clicked, "Cart", "cart");
        button.Add(new LayoutElement { Preferred = new(-1, CartHeight) });
        var number = Ui.Badge("0");
        number.Transform.Pin = Pin.At(Align.TopRight, 28, 28, -Gap.Tight, -Gap.Tight);
        button.Add(number);
        (badge, count) = (number, number.GetBelow<ASmartText>()!);
        return button;
    }

    /// <summary>Lies over the end of the list, so that the list keeps its size when the note appears.</summary>
    static Box WhyNotNote()
    {
        var text = Ui.Fitting(Ui.Label("", TextSize.Label, colour: Palette.Cream), TextSize.Tag);
        text.Transform.Pin = Pin.Fill(new(Gap.Base, 0));
        return new("Why not", Pin.Along(Side.Bottom, WhyNotHeight) with
        {
            Position = new(0, CartHeight + 2 * Gap.Tight), Size = new(-2 * Gap.Tight, WhyNotHeight),
        }, active: false)
        {
            new LayoutElement { LeaveOut = true }, Skin.Surface("plate"), text,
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
            DressingParts.Square(), new Row { Alignment = Align.Centre }, toggle,
            new HorseTrailPreviewToggler(toggle) { HorseInstance = room.Horse },
        };
    }
}
