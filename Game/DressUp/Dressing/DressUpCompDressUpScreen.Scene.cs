using Quorvik.UI;

/// <summary>Layout: the show ring on the left with the required tags above it, the cosmetics on the right.</summary>
sealed partial class DressUpCompDressUpScreen
{
    const float PanelWidth = 720, Top = Ui.FrameHeight + Gap.Tight, StripHeight = 118, StripWidth = 1100;
    /// <summary>The share of the screen's height that the menu frame and the row of tags take.</summary>
    const float Above = 0.2f;

    readonly TackRoom m_room;
    readonly DressUpEquipHorseCosmeticsUI m_horsePanel;
    readonly DressUpEquipAvatarCosmeticsUI m_avatarPanel;
    readonly DressUpCompDefComposite m_compDefComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly Box m_modeSelectUI, m_currentTagFilterUI, m_horseTagFilterUI, m_noHorsesMatchFilterUI, m_horsesMatchFilterUI;
    readonly HxButton m_submitButton;
    readonly LocaliseSmartText m_horsesMatchFilterText;
    readonly DressUpCurrentTagsUI m_tagsUI;
    readonly DressUpScreenPendingScoreUI m_pendingScoreUI;
    readonly TagUI m_currentTagFilterTagUI;

    DressUpCompDressUpScreen(TackRoom room, DressUpEquipHorseCosmeticsUI horsePanel, DressUpEquipAvatarCosmeticsUI avatarPanel, Box modes)
    {
        (m_room, m_horsePanel, m_avatarPanel, m_modeSelectUI) = (room, horsePanel, avatarPanel, modes);
        SubmitBox = Ui.MainButton(Words.Of("dress_up.dress_up_screen.submit"), SubmitOnClick, "Submit", "rosette-dressed")
            .Taught("Dressing.Submit");
        m_submitButton = SubmitBox.Get<HxButton>()!;
        Tags = DressUpCurrentTagsUI.Build(out m_tagsUI);
        Score = DressUpScreenPendingScoreUI.Build(out m_pendingScoreUI);
        var asked = NPCChallengerStarGoalUI.BuildReminder();
        Score.Add(asked);
        Score.Add(new NPCChallengerUIToggler { ChallengerObjects = [asked] });
        m_currentTagFilterUI = Note(Ui.Text(Words.Of("dress_up.filter.only"), TextSize.Small), TagUI.Build(out m_currentTagFilterTagUI));
        m_noHorsesMatchFilterUI = Ui.Text(Words.Of("dress_up.horse_filter.no_matching_horses"), TextSize.Small);
        m_horsesMatchFilterUI = Ui.Text(Words.Of("dress_up.horse_filter.matching_horse_singular"), TextSize.Small);
        m_horsesMatchFilterText = m_horsesMatchFilterUI.Get<LocaliseSmartText>()!;
        m_horseTagFilterUI = Note(m_noHorsesMatchFilterUI, m_horsesMatchFilterUI);
    }

    Box SubmitBox { get; }
    Box Tags { get; }
    Box Score { get; }

    [Scene("DressUpCompDressUpScreen")]
    static void Build(Scene scene)
    {
        scene.Add(TackRoom.Build(out var room, ShowRing.Surroundings()).As(out var all));
        room.Above = Above;
        DressUpCompDressUpScreen screen = null!;
        var horses = HorsePanel(room, out var horsePanel, step => screen.ChangeHorseOnClick(step), () => screen.SelectHorseOnClick(),
            out var changeHorse);
        var clothes = RiderPanel(room, out var riderPanel);
        var modes = EquipCosmeticsScreen.Modes(mode => screen.SetEquipModeOnClick(mode), out var riderToggle, out var horseToggle);
        var cart = Ui.IconButton("cart", () => screen.CartOnClick(), "Cart");
        var number = Ui.Badge("0");
        cart.Add(number);
        var undo = EquipCosmeticsScreen.Plate("undo", () => screen.UndoOnClick(), "Undo");
        var redo = EquipCosmeticsScreen.Plate("redo", () => screen.RedoOnClick(), "Redo");
        var defaults = EquipCosmeticsScreen.Plate("refresh", () => screen.EquipDefaultsOnClick(), "Defaults");
        var controls = new UITouchCameraControls();
        screen = new(room, horsePanel, riderPanel, modes)
        {
            EquipHorseCosmeticsUI = horsePanel, EquipAvatarCosmeticsUI = riderPanel, HorseUIObjects = [changeHorse],
            HorseToggle = horseToggle, AvatarToggle = riderToggle,
            CartButton = cart.Get<HxButton>()!, CartBadge = number, CartBadgeText = number.GetBelow<ASmartText>()!,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            EquipDefaultsButtonForAvatar = true, CameraControls = controls, ResetTweenTime = 0.45f,
            HorseRotationSetup = EquipCosmeticsScreen.Turned(room.HorseTarget),
            AvatarRotationSetup = EquipCosmeticsScreen.Turned(room.RiderTarget),
            SecondaryGameObjects = [all], DisableInputActionMaps = true, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
            MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.GameModeEnergy | MenuFrameElements.StoreButton,
        };
        (horsePanel.DressUpScreen, riderPanel.DressUpScreen) = (screen, screen);
        screen.SubmitBox.Add(new LayoutElement { Preferred = new(-1, 76), Flexible = new(1, -1) });
        scene.AddScreen(screen,
            new Box("View")
            {
                new Image { Colour = Colour.Clear }, controls, new FigureTurning { Screen = screen, Controls = controls },
            },
            new Box("Wishes", Pin.Along(Side.Top, StripHeight) with
            {
                Position = new(-(PanelWidth + Gap.Margin) / 2, -Top), Size = new(-PanelWidth - 3 * Gap.Margin, StripHeight),
            })
            {
                Ui.NoWider(StripWidth, new("Strip")
                {
                    Skin.Surface("plate"), screen.m_compDefComposite, screen.m_npcChallengerDataComposite,
                    new Column { Padding = Gap.Tight, Spacing = Gap.Hair, Alignment = Align.Centre },
                    screen.Score, screen.Tags,
                }),
            },
            new Box("Wardrobe", Pin.Along(Side.Right, PanelWidth) with
            {
                Position = new(-Gap.Margin, (Gap.Margin - Top) / 2), Size = new(PanelWidth, -Top - Gap.Margin),
            })
            {
                new Box("Paper")
                {
                    Ui.Paper(), new TweenAnimator { EntrySequence = Moves.SlideIn(Side.Right, Pace.PanelIn) },
                    new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Expands = Axis.Width },
                    modes, screen.m_currentTagFilterUI, screen.m_horseTagFilterUI, clothes, horses,
                    new Box("Way on") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, cart, screen.SubmitBox },
                },
            }.As(out var panel),
            new Box("Below", Pin.Along(Side.Bottom, 0) with
            {
                Position = new(-(PanelWidth + Gap.Margin) / 2, Gap.Margin), Size = new(-PanelWidth - 3 * Gap.Margin, 0),
            })
            {
                new Column { Spacing = Gap.Tight, Alignment = Align.Bottom }, new SizeFitter { Fits = Axis.Height }, new FingerRoom(),
                FigureTurning.Hint(), changeHorse,
                new Box("Tools")
                {
                    new Row { Spacing = Gap.Tight, Alignment = Align.Bottom, KeepsSides = true }, new FingerRoom(),
                    undo, redo, defaults,
                },
            });
        room.Panel = panel.Transform;
    }

    [Tour("DressUpCompDressUpScreen", From = "DressUpCompSelectScreen")]
    static object Pair() => DressUpCompDetailsScreen.Choose("country_pair_middle", new ContextData(EquipMode.Horse));

    Box Note(params ReadOnlySpan<SceneObject> words)
    {
        var note = new Box("Filter", active: false)
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Tight, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        };
        foreach (var word in words) note.Add(word);
        note.Add(Ui.IconButton("close", ClearCurrentTagOnClick, "All pieces"));
        return note;
    }

    static Box HorsePanel(TackRoom room, out DressUpEquipHorseCosmeticsUI panel, Action<int> change, Action choose, out Box changeHorse)
    {
        var (tabs, buttons) = (new List<Box>(), new List<HorseCosmeticCategoryButtonUI>());
        foreach (var (slot, icon) in EquipCosmeticsScreen.HorseTabs)
        {
            if (slot == HorseCosmeticSlot.Mane) continue;
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = new HorseCosmeticCategoryButtonUI(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        var name = new HorseModelComposite();
        HxButton[] steps = [Step("arrow-left", -1), Step("arrow-right", 1)];
        var who = EquipCosmeticsScreen.Who();
        who.Add(ActiveTraitsUI.Build(HorseTraitsManager.TraitActiveContext.StyleEvent, out _));
        changeHorse = new("Horses")
        {
            name, new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, new FingerRoom(),
            EquipCosmeticsScreen.Named("Last horse", steps[0]), who,
            EquipCosmeticsScreen.Named("Next horse", steps[1]), EquipCosmeticsScreen.Plate("horse", choose, "Choose horse"),
        };
        var box = CosmeticGrid.Panel("Tack", tabs, out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.HorseViews, HorseComposite = room.HorseComposite,
            Horse3DInstance = room.Horse, ActiveTraitsHorseModelComposite = name, CategoryButtons = buttons, ChangeHorseButtons = steps,
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, EquipCosmeticsScreen.SoundOf),
            ApplyChangesBeforeChangingHorses = false, CheckCartBeforeChangingEquipMode = false, SortByHighestMatchingDressUpTagCount = true,
        });
        return box;

        HxButton Step(string icon, int direction) => new()
        {
            Config = ButtonLook.Config, Type = ButtonLook.Plate, Contents = [new SuperButtonImage(ButtonLook.Icon(icon, ButtonLook.Plate))],
            Clicked = () => change(direction),
        };
    }

    static Box RiderPanel(TackRoom room, out DressUpEquipAvatarCosmeticsUI panel)
    {
        var (tabs, buttons) = (new List<Box>(), new List<AvatarCosmeticCategoryButtonUI>());
        foreach (var (slot, icon) in EquipCosmeticsScreen.RiderTabs)
        {
            if (slot is AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Body) continue;
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = new AvatarCosmeticCategoryButtonUI(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        var box = CosmeticGrid.Panel("Clothes", tabs, out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.RiderViews, AvatarComposite = room.RiderComposite,
            CategoryButtons = buttons, AvatarAnimator = room.RiderTarget.Owner.Get<RiderMotion.AvatarGestures>(),
            ReactionAnimTriggers = EquipCosmeticsScreen.Reactions,
            CosmeticSecondaryGroup = new Dictionary<AvatarCosmeticSlot, AvatarCosmeticSlot>
            {
                [AvatarCosmeticSlot.Hair] = AvatarCosmeticSlot.HairColour,
            },
            CosmeticTapSound = Enum.GetValues<AvatarCosmeticSlot>().ToDictionary(slot => slot, EquipCosmeticsScreen.SoundOf),
            CheckCartBeforeChangingEquipMode = false, SortByHighestMatchingDressUpTagCount = true,
        });
        return box;
    }
}
