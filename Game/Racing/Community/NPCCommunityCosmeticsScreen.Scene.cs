using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>Layout: the horse in the tack room, with tags and points above it and the tack on the right.</summary>
sealed partial class NPCCommunityCosmeticsScreen
{
    const float StripHeight = 150;
    /// <summary>The share of the screen's height that the menu frame and the row of tags take.</summary>
    const float Above = 0.24f;

    static readonly HorseCosmeticSlot[] s_slots = Enum.GetValues<HorseCosmeticSlot>();

    readonly LocaliseSmartText m_communityEventHeader;
    readonly CommunityBonusTagScrollGridUI m_communityBonusScrollGrid;
    readonly CommunityBonusPointsCard m_pointsCard;
    /// <summary>Only visible while the race can earn points.</summary>
    readonly List<SceneObject> m_dressUpObjects;

    NPCCommunityCosmeticsScreen(TackRoom room) : base(room)
    {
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
    }

    Box Strip { get; }

    [Scene("NPCCommunityCosmeticsScreen")]
    static void Build(Scene scene)
    {
        scene.Add(TackRoom.Build(out var room).As(out var all));
        room.Above = Above;
        NPCCommunityCosmeticsScreen screen = null!;
        var tack = HorsePanel(room, out var horsePanel);
        var cart = DressingParts.Cart(() => screen.CartOnClick(), out var number);
        var undo = DressingParts.Plate("undo", () => screen.UndoOnClick(), "Undo").Captioned("wardrobe.undo");
        var redo = DressingParts.Plate("redo", () => screen.RedoOnClick(), "Redo").Captioned("wardrobe.redo");
        var defaults = DressingParts.Plate("saddle", () => screen.EquipDefaultsOnClick(), "Defaults").Captioned("wardrobe.usual_tack");
        var controls = new UITouchCameraControls();
        screen = new(room)
        {
            EquipHorseCosmeticsUI = horsePanel, EquipAvatarCosmeticsUI = Rider(room, out var rider),
            CartButton = cart.Get<HxButton>()!, CartBadge = number, CartBadgeText = number.GetBelow<ASmartText>()!,
            UndoButton = undo.Get<HxButton>(), RedoButton = redo.Get<HxButton>(), EquipDefaultsButton = defaults.Get<HxButton>(),
            CameraControls = controls, ResetTweenTime = 0.45f, HorseRotationSetup = DressingParts.Turned(room.HorseTarget),
            AvatarRotationSetup = DressingParts.Turned(room.RiderTarget),
            SecondaryGameObjects = [all], DisableInputActionMaps = true, AmbienceType = AudioManager.AmbienceTypes.MenusStable,
            MenuFrameState = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.SoftCurrency
                | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton,
        };
        horsePanel.ModeCosmeticsScreen = screen;
        var confirm = Ui.MainButton(Words.Of("event.dress.confirm"), screen.ConfirmSelection, "Confirm", "horseshoe");
        confirm.Add(new TutorialTarget("NPCCommunityCosmetics.Confirm"));
        scene.AddScreen(screen, DressingParts.View(screen, controls),
            DressingParts.Strip(StripHeight, new("Plate")
            {
                Skin.Surface("plate"), new Column { Expands = Axis.Width | Axis.Height }, screen.Strip,
            }),
            DressingParts.Panel(room, screen.m_currentTagFilterUI, tack, rider, DressingParts.WayOn(cart, confirm)),
            DressingParts.Below([], undo, redo, defaults));
    }

    [Tour("NPCCommunityCosmeticsScreen", From = "BarrelRacingOverviewScreen")]
    static object ForTheRiver() => new NPCCommunityContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!, GameMode.BarrelRacing,
        BalancingManager.Get<TagListTable>().Get("river_week_country"), RewardsClaimed: false);

    static Box HorsePanel(TackRoom room, out ModeEquipHorseCosmeticsUI panel)
    {
        var box = CosmeticGrid.Panel("Tack", DressingParts.TabsForHorse(out var buttons), out var grid);
        box.Add(NoMatchingItemsUI.Build(out var nothing));
        box.Add(panel = new()
        {
            NoMatchingItemsUI = nothing, ScrollGrid = grid, EquipSlotSettings = room.HorseViews, HorseComposite = room.HorseComposite,
            Horse3DInstance = room.Horse, CategoryButtons = buttons,
            CosmeticTapSound = Enum.GetValues<HorseCosmeticSlot>().ToDictionary(slot => slot, DressingParts.SoundOf),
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
