using Quorvik.UI;

/// <summary>Layout: the show ring on the left with the required tags above it, the cosmetics on the right.</summary>
sealed partial class DressUpCompDressUpScreen
{
    const float StripHeight = 118;
    /// <summary>The share of the screen's height that the menu frame and the row of tags take.</summary>
    const float Above = 0.2f;

    readonly DressUpEquipHorseCosmeticsUI m_horsePanel;
    readonly DressUpEquipAvatarCosmeticsUI m_avatarPanel;
    readonly DressUpCompDefComposite m_compDefComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly Box m_modeSelectUI, m_horseTagFilterUI, m_noHorsesMatchFilterUI, m_horsesMatchFilterUI;
    readonly HxButton m_submitButton;
    readonly LocaliseSmartText m_horsesMatchFilterText;
    readonly DressUpCurrentTagsUI m_tagsUI;
    readonly DressUpScreenPendingScoreUI m_pendingScoreUI;

    DressUpCompDressUpScreen(TackRoom room, DressUpEquipHorseCosmeticsUI horsePanel, DressUpEquipAvatarCosmeticsUI avatarPanel, Box modes)
        : base(room)
    {
        (m_horsePanel, m_avatarPanel, m_modeSelectUI) = (horsePanel, avatarPanel, modes);
        SubmitBox = Ui.MainButton(Words.Of("dress_up.dress_up_screen.submit"), SubmitOnClick, "Submit", "rosette-dressed")
            .Taught("Dressing.Submit");
        m_submitButton = SubmitBox.Get<HxButton>()!;
        Tags = DressUpCurrentTagsUI.Build(out m_tagsUI);
        Score = DressUpScreenPendingScoreUI.Build(out m_pendingScoreUI);
        var asked = NPCChallengerStarGoalUI.BuildReminder();
        Score.Add(asked);
        Score.Add(new NPCChallengerUIToggler { ChallengerObjects = [asked] });
        m_noHorsesMatchFilterUI = Ui.Text(Words.Of("dress_up.horse_filter.no_matching_horses"), TextSize.Small);
        m_horsesMatchFilterUI = Ui.Text(Words.Of("dress_up.horse_filter.matching_horse_singular"), TextSize.Small);
        m_horsesMatchFilterText = m_horsesMatchFilterUI.Get<LocaliseSmartText>()!;
        m_horseTagFilterUI = DressingParts.FilterNote(ClearCurrentTagOnClick, m_noHorsesMatchFilterUI, m_horsesMatchFilterUI);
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
        var modes = DressingParts.Modes(mode => screen.SetEquipModeOnClick(mode), out var riderToggle, out var horseToggle);
        var cart = DressingParts.Cart(() => screen.CartOnClick(), out var number);
        var undo = DressingParts.Plate("undo", () => screen.UndoOnClick(), "Undo").Captioned("wardrobe.undo");
        var redo = DressingParts.Plate("redo", () => screen.RedoOnClick(), "Redo").Captioned("wardrobe.redo");
        var defaults = DressingParts.Plate("saddle", () => screen.EquipDefaultsOnClick(), "Defaults").Captioned("wardrobe.usual_tack");
        var controls = new UITouchCameraControls();
        screen = new(room, horsePanel, riderPanel, modes)
        {
            EquipHorseCosmeticsUI = horsePanel, EquipAvatarCosmeticsUI = riderPanel, HorseUIObjects = [changeHorse],
            HorseToggle = horseToggle, AvatarToggle = riderToggle,
            CartButton = cart.Get<HxButton>()!, CartBadge = number, CartBadgeText = number.GetBelow<ASmartText>()!,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            EquipDefaultsButtonForAvatar = true, CameraControls = controls, ResetTweenTime = 0.45f,
            HorseRotationSetup = DressingParts.Turned(room.HorseTarget),
            AvatarRotationSetup = DressingParts.Turned(room.RiderTarget),
            SecondaryGameObjects = [all], DisableInputActionMaps = true, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
            MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.GameModeEnergy | MenuFrameElements.StoreButton,
        };
        (horsePanel.DressUpScreen, riderPanel.DressUpScreen) = (screen, screen);
        scene.AddScreen(screen, DressingParts.View(screen, controls),
            DressingParts.Strip(StripHeight, new Box("Strip")
            {
                Skin.Surface("plate"), screen.m_compDefComposite, screen.m_npcChallengerDataComposite,
                new Column { Padding = Gap.Tight, Spacing = Gap.Hair, Alignment = Align.Centre }, screen.Score, screen.Tags,
            }.Taught("Dressing.Score")),
            DressingParts.Panel(room, modes, screen.m_currentTagFilterUI, screen.m_horseTagFilterUI, clothes, horses,
                DressingParts.WayOn(cart, screen.SubmitBox)),
            DressingParts.Below([FigureTurning.Hint(), changeHorse], undo, redo, defaults));
    }

    [Tour("DressUpCompDressUpScreen", From = "DressUpCompSelectScreen")]
    static object Pair() => DressUpCompDetailsScreen.Choose("country_pair_middle", new ContextData(EquipMode.Horse));

    static Box HorsePanel(TackRoom room, out DressUpEquipHorseCosmeticsUI panel, Action<int> change, Action choose, out Box changeHorse)
    {
        changeHorse = DressingParts.ChangeHorse(change, out var steps, out var name,
            ActiveTraitsUI.Build(HorseTraitsManager.TraitActiveContext.StyleEvent, out _));
        changeHorse.Add(DressingParts.Plate("horse", choose, "Choose horse"));
        var box = CosmeticGrid.Panel("Tack", DressingParts.TabsForHorse(out var buttons, except: HorseCosmeticSlot.Mane), out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.HorseViews, HorseComposite = room.HorseComposite,
            Horse3DInstance = room.Horse, ActiveTraitsHorseModelComposite = name, CategoryButtons = buttons, ChangeHorseButtons = steps,
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, DressingParts.SoundOf),
            ApplyChangesBeforeChangingHorses = false, CheckCartBeforeChangingEquipMode = false, SortByHighestMatchingDressUpTagCount = true,
        });
        return box;
    }

    static Box RiderPanel(TackRoom room, out DressUpEquipAvatarCosmeticsUI panel)
    {
        var tabs = DressingParts.TabsForRider(out var buttons,
            static slot => slot is not (AvatarCosmeticSlot.Face or AvatarCosmeticSlot.Body));
        var box = CosmeticGrid.Panel("Clothes", tabs, out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.RiderViews, AvatarComposite = room.RiderComposite,
            CategoryButtons = buttons, AvatarAnimator = room.RiderTarget.Owner.Get<RiderMotion.AvatarGestures>(),
            ReactionAnimTriggers = DressingParts.Reactions,
            CosmeticSecondaryGroup = new Dictionary<AvatarCosmeticSlot, AvatarCosmeticSlot>
            {
                [AvatarCosmeticSlot.Hair] = AvatarCosmeticSlot.HairColour,
            },
            CosmeticTapSound = Enum.GetValues<AvatarCosmeticSlot>().ToDictionary(slot => slot, DressingParts.SoundOf),
            CheckCartBeforeChangingEquipMode = false, SortByHighestMatchingDressUpTagCount = true,
        });
        return box;
    }
}
