using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Layout: the horse in the tack room, with tags and points above it and the tack on the right.</summary>
sealed partial class NPCCommunityCosmeticsScreen
{
    const float PanelWidth = 720, Top = Ui.FrameHeight + Gap.Tight, StripHeight = 150, StripWidth = 1100;
    /// <summary>The share of the screen's height that the menu frame and the row of tags take.</summary>
    const float Above = 0.24f;

    static readonly HorseCosmeticSlot[] s_slots = Enum.GetValues<HorseCosmeticSlot>();

    readonly TackRoom m_room;
    readonly LocaliseSmartText m_communityEventHeader;
    readonly CommunityBonusTagScrollGridUI m_communityBonusScrollGrid;
    readonly CommunityBonusPointsCard m_pointsCard;
    readonly Box m_currentTagFilterUI;
    readonly TagUI m_currentTagFilterTagUI;
    /// <summary>Only visible while the race can earn points.</summary>
    readonly List<SceneObject> m_dressUpObjects;

    NPCCommunityCosmeticsScreen(TackRoom room)
    {
        m_room = room;
        var header = Ui.Heading(Words.Of("event.river_week"), TextSize.Heading, Palette.Cream);
        m_communityEventHeader = header.Get<LocaliseSmartText>()!;
        var emblem = CommunityBonusColorSwitcher.Emblem(92, out var communityEventIcon);
        var points = CommunityBonusPointsCard.Build(out m_pointsCard, Palette.Cream);
        m_pointsCard.Colours = communityEventIcon;
        var tags = CommunityBonusTagScrollGridUI.Build(out m_communityBonusScrollGrid);
        m_dressUpObjects = [tags];
        Strip = new("Event")
        {
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left }, emblem,
            new Box("About")
            {
                new LayoutElement { Flexible = new(1, -1) }, new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width },
                new Box("Head") { new Row { Spacing = Gap.Base, Alignment = Align.Left }, header, tags }, points,
            },
        };
        m_currentTagFilterUI = new("Filter", active: false)
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Tight, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Text(Words.Of("dress_up.filter.only"), TextSize.Small), TagUI.Build(out m_currentTagFilterTagUI),
            Ui.IconButton("close", ClearCurrentTagOnClick, "All pieces"),
        };
    }

    Box Strip { get; }

    [Scene("NPCCommunityCosmeticsScreen")]
    static void Build(Scene scene)
    {
        scene.Add(TackRoom.Build(out var room).As(out var all));
        room.Above = Above;
        NPCCommunityCosmeticsScreen screen = null!;
        var tack = HorsePanel(room, out var horsePanel);
        var cart = Ui.IconButton("cart", () => screen.CartOnClick(), "Cart");
        var number = Ui.Badge("0");
        cart.Add(number);
        var undo = EquipCosmeticsScreen.Plate("undo", () => screen.UndoOnClick(), "Undo");
        var redo = EquipCosmeticsScreen.Plate("redo", () => screen.RedoOnClick(), "Redo");
        var defaults = EquipCosmeticsScreen.Plate("refresh", () => screen.EquipDefaultsOnClick(), "Defaults");
        var controls = new UITouchCameraControls();
        screen = new(room)
        {
            EquipHorseCosmeticsUI = horsePanel, EquipAvatarCosmeticsUI = Rider(room, out var rider),
            CartButton = cart.Get<HxButton>()!, CartBadge = number, CartBadgeText = number.GetBelow<ASmartText>()!,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            CameraControls = controls, ResetTweenTime = 0.45f, HorseRotationSetup = EquipCosmeticsScreen.Turned(room.HorseTarget),
            AvatarRotationSetup = EquipCosmeticsScreen.Turned(room.RiderTarget),
            SecondaryGameObjects = [all], DisableInputActionMaps = true, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
            MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton,
        };
        horsePanel.ModeCosmeticsScreen = screen;
        var confirm = Ui.MainButton(Words.Of("event.dress.confirm"), screen.ConfirmSelection, "Confirm", "horseshoe");
        confirm.Add(new LayoutElement { Preferred = new(-1, 76), Flexible = new(1, -1) });
        confirm.Add(new TutorialTarget("NPCCommunityCosmetics.Confirm"));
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
                Ui.NoWider(StripWidth, new("Plate")
                {
                    Skin.Surface("plate"), new Column { Expands = Axis.Width | Axis.Height }, screen.Strip,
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
                    new Column { Padding = Gap.Tight, Spacing = Gap.Tight, Expands = Axis.Width }, screen.m_currentTagFilterUI, tack, rider,
                    new Box("Way on") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre }, cart, confirm },
                },
            }.As(out var panel),
            new Box("Below", Pin.Along(Side.Bottom, 0) with
            {
                Position = new(-(PanelWidth + Gap.Margin) / 2, Gap.Margin), Size = new(-PanelWidth - 3 * Gap.Margin, 0),
            })
            {
                new Row { Spacing = Gap.Tight, Alignment = Align.Bottom }, new SizeFitter { Fits = Axis.Height }, undo, redo, defaults,
            });
        room.Panel = panel.Transform;
    }

    [Tour("NPCCommunityCosmeticsScreen", From = "BarrelRacingOverviewScreen")]
    static object ForTheRiver() => new NPCCommunityContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!, GameMode.BarrelRacing,
        BalancingManager.Get<TagListTable>().Get("river_week_country"), RewardsClaimed: false);

    static Box HorsePanel(TackRoom room, out ModeEquipHorseCosmeticsUI panel)
    {
        var (tabs, buttons) = (new List<Box>(), new List<HorseCosmeticCategoryButtonUI>());
        foreach (var (slot, icon) in EquipCosmeticsScreen.HorseTabs)
        {
            var tab = CosmeticGrid.Tab($"Tab {slot}", icon, out var toggle);
            var button = new HorseCosmeticCategoryButtonUI(slot, toggle);
            toggle.OnValueChanged = button.OnClick;
            tab.Add(button);
            tabs.Add(tab);
            buttons.Add(button);
        }
        var box = CosmeticGrid.Panel("Tack", tabs, out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.HorseViews, HorseComposite = room.HorseComposite,
            Horse3DInstance = room.Horse, CategoryButtons = buttons,
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, EquipCosmeticsScreen.SoundOf),
        });
        return box;
    }

    /// <summary>The rider is visible in the usual outfit; the list of clothes stays hidden.</summary>
    static EquipAvatarCosmeticsUI Rider(TackRoom room, out Box box)
    {
        box = CosmeticGrid.Panel("Clothes", [], out var grid);
        var rider = new EquipAvatarCosmeticsUI
        {
            ScrollGrid = grid, EquipSlotSettings = room.RiderViews, AvatarComposite = room.RiderComposite, CategoryButtons = [],
            CosmeticTapSound = new Dictionary<AvatarCosmeticSlot, string>(),
        };
        box.Add(rider);
        return rider;
    }
}
