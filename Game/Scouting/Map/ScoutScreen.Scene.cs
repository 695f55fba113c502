using Quorvik.UI;

/// <summary>
/// Layout: the map fills the screen. The scouting panel is on the left and the card of the selected indicator on the right. At the bottom
/// are the ridden horse, the wild horses and the way out.
/// </summary>
partial class ScoutScreen
{
    const float PanelWidth = 500, RiderHeight = 120, BottomHeight = 196, ListWidth = 724, Top = Ui.FrameHeight + Gap.Tight, FirstZoom = 210;
    /// <summary>How far the middle between the panels on both sides is from that of the screen.</summary>
    const float BesidePanels = (PanelWidth - ScoutingMapCards.Width) / 2;
    const MenuFrameElements AroundMap = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.PlayerLevel
        | MenuFrameElements.ClosetLevel | MenuFrameElements.PremiumCurrency | MenuFrameElements.ScoutTokens
        | MenuFrameElements.DisableVelqorID;

    readonly ScoutSessionUI m_scoutSessionUI = new();
    readonly HorseModelComposite m_currentHorseComposite = new();
    readonly PlaceholderPlayerPosition m_tempPlayerIndicator = new();
    readonly Dictionary<MapIndicatorType, AScoutingMapContextMenu> m_contextMenus = [];
    readonly ScoutMapController m_mapController;
    readonly MapIndicatorManager m_indicatorManager;
    Box? m_keyHints;
    readonly Box m_scoutingUI, m_buttonContainer, m_bottomPanelParent, m_currentHorseTraitsUI, m_inputShield;
    /// <summary>The part of the map that is still free when the card of a horse and the list of horses are open.</summary>
    readonly Box m_besideCards = new("Beside the cards", Pin.Fill(new(Gap.Margin + PanelWidth, Gap.Margin + BottomHeight,
        Gap.Margin + ScoutingMapCards.Width, Top)));
    readonly TweenAnimator m_currentHorseTweenAnimator = Animator(Side.Left), m_bottomPanelAnimator = Animator(Side.Bottom),
        m_leftPanelAnimator = Animator(Side.Left), m_rightPanelAnimator = Animator(Side.Right),
        m_fadeAnimator = new()
        {
            AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(), ExitSequence = Moves.FadeOut(),
        };

    ScoutScreen(Camera eye, TouchCameraController touch)
    {
        m_mapController = new() { Camera = eye, CameraController = touch };
        Above = new("Above the map", active: false)
        {
            m_mapController, new SceneObject("Eye", turn: Angles.FromEuler(new(90, 0, 0))) { eye, new CameraAspectRatioLimiter() },
        };
        Box circles = new("Circles"), near = new("Signs", Pin.Fill(new(Gap.Margin, Gap.Margin, Gap.Margin, Top))),
            far = new("At the edge", Pin.Fill(new(Gap.Margin, Gap.Margin, Gap.Margin, Top)));
        Signs = new("Map") { new RectMask(), circles, near, far, m_besideCards };
        m_indicatorManager = new()
        {
            IconDatabase = MapSigns.ForMap, MapController = m_mapController, UncertaintyZoneContainers = circles.Transform,
            OnScreenIndicatorContainer = near.Transform, OffScreenIndicatorContainer = far.Transform, IndicatorRadius = 30,
        };
        Signs.Add(m_indicatorManager);
        m_inputShield = new("Shield", active: false) { Ui.Veil() };
        m_scoutingUI = new("Scouting") { m_leftPanelAnimator, m_scoutSessionUI, m_scoutSessionUI.Build() };
        m_buttonContainer = MapButtons();
        m_bottomPanelParent = new("Horses") { m_bottomPanelAnimator, m_scoutSessionUI.BuildList() };
        m_currentHorseTraitsUI = new("Talents", active: false)
        {
            Ui.Paper(), new Column { Padding = Gap.Base, Expands = Axis.Width }, HorseTraitsUI.Build(),
        };
    }

    SceneObject Above { get; }
    Box Signs { get; }

    [Scene("ScoutScreen")]
    static void Build(Scene scene)
    {
        var eye = new Camera
        {
            OnScreen = true, Depth = 10, Orthographic = true, Size = FirstZoom, Near = 1, Far = 400, Layers = PaintedMap.Layer,
            Lighting = PaintedMap.Light, Clear = Clear.Colour, ClearColour = Palette.Linen, Effects = false,
        };
        var look = new Box("Look around") { new TouchCameraController().As(out var touch) };
        var screen = new ScoutScreen(eye, touch)
        {
            MenuFrameState = AroundMap, HeaderStringKey = MapTitle, MusicType = AudioManager.MusicTypes.Scouting,
            AmbienceType = AudioManager.AmbienceTypes.MenusScoutMap, DisableInputActionMaps = false,
        };
        scene.Add(screen.Above);
        scene.Add(new SceneObject("Player", active: false) { screen.m_tempPlayerIndicator });
        // Fingers on signs move the map, too.
        look.Add(screen.Signs);
        scene.AddScreen(screen, look, screen.Around(), screen.m_inputShield);
    }

    Box Around()
    {
        Box rider = Rider(),
            rideOut = Ui.Button(Words.Of("scouting.ride"), RideOnClick, "Ride out", "horseshoe", ButtonLook.Large).Taught("Map.Ride");
        var cards = ContextMenus(rideOut);
        // Not above the main button, because the card of a horse can be so high that it ends there.
        m_keyHints = KeyHints.Plate(Pin.At(Align.Bottom, 0, KeyHints.Height, BesidePanels, Gap.Margin),
            (KeyHint.Build(HxInputAction.ScoutMapMovement, PadButtons.Label("right-stick"), KeyHints.Letters), "rehab.keys.move"),
            (KeyHint.Build(HxInputAction.ScoutMapZoom, "LT RT", 1, 0), "keys.zoom"));
        m_indicatorManager.Panels = [m_scoutingUI, m_bottomPanelParent, m_buttonContainer, rider, rideOut, m_keyHints, .. cards];
        return Around(rider, rideOut, m_keyHints, cards);
    }

    Box Around(Box rider, Box rideOut, Box hints, Box[] cards) => new("Around the map")
    {
        new CanvasGroup(), m_fadeAnimator,
        new Box("Left", Pin.Along(Side.Left, PanelWidth) with
        {
            Position = new(Gap.Margin, (Gap.Margin + RiderHeight + Gap.Tight - Top) / 2),
            Size = new(PanelWidth, -Top - Gap.Margin - RiderHeight - Gap.Tight),
        })
        {
            m_scoutingUI, m_buttonContainer,
        },
        rider,
        new Box("Card", new Pin(new(1, 0.5f), new(1, 0.5f), new(1, 0.5f), new(-Gap.Margin, (RiderHeight - Top) / 2 + Gap.Base),
            new(ScoutingMapCards.Width, 0)))
        {
            new CanvasGroup(), m_rightPanelAnimator, new Column { Expands = Axis.Width }, new SizeFitter { Fits = Axis.Height },
            cards,
        },
        new Box("Below", Pin.At(Align.Bottom, ListWidth, BottomHeight, BesidePanels, Gap.Margin))
        { m_bottomPanelParent },
        hints,
        new Box("Out", Pin.At(Align.BottomRight, 300, 100, -Gap.Margin, Gap.Margin))
        {
            rideOut,
        },
    };

    Box[] ContextMenus(Box rideOut)
    {
        Box[] cards =
        [
            ScoutingMapCards.Horse(out var horse), ScoutingMapFastTravelMenu.Build(out var travel),
                ScoutingMapStoryMenu.Build(out var story),
            ScoutingMapCards.Plant(out var plant), ScoutingMapChallengerMenu.Build(out var stranger),
        ];
        (m_contextMenus[MapIndicatorType.Horse], m_contextMenus[MapIndicatorType.FastTravel]) = (horse, travel);
        (m_contextMenus[MapIndicatorType.POIStory], m_contextMenus[MapIndicatorType.CooldownIngredient]) = (story, plant);
        m_contextMenus[MapIndicatorType.NPCChallenger] = stranger;
        // The offer for members is between them, but few players want it.
        plant.TrackingToggle.Down = rideOut.Get<Selectable>();
        horse.OnHorseSwap += OnHorseSwap;
        return cards;
    }

    /// <summary>Builds the buttons that are visible while the scouting panel is closed.</summary>
    Box MapButtons()
    {
        var look = Ui.Button(Words.Of("scouting.open"), EnsureScoutMenuActive, "Look for horses", "search", ButtonLook.Large)
            .Taught("Map.Look");
        look.Add(new ScoutTabBadgeController());
        m_lookButton = look;
        return new("Ways", Pin.At(Align.BottomLeft, 0, 100))
        {
            new SizeFitter { Fits = Axis.Width }, new Row { Spacing = Gap.Base, Alignment = Align.BottomLeft }, look,
            Ui.IconButton("here", RecenterOnPlayer, "Where am I?", ButtonLook.Plate).Captioned("scouting.where_am_i"),
        };
    }

    /// <summary>Builds the panel with the horse that the player will ride.</summary>
    Box Rider()
    {
        var name = Ui.Place(Ui.Heading("", TextSize.Heading, Palette.Cream), Align.Left);
        var label = name.Get<ASmartText>()!;
        label.ResizeTextForBestFit = true;
        name.Add(new LayoutElement { Flexible = new(1, -1) });
        var expand = Ui.IconButton("info", CurrentHorseExpandOnClick, "Talents", ButtonLook.Plate).Captioned("collection.category.traits");
        return new("Rider", Pin.At(Align.BottomLeft, PanelWidth, RiderHeight, Gap.Margin, Gap.Margin))
        {
            new CanvasGroup(), m_currentHorseTweenAnimator, m_currentHorseComposite, new HorseNameUI(label),
            Skin.Surface("plate"),
            new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Left },
            new Box("Face", Pin.At(Align.Centre, RiderHeight - 2 * Gap.Tight, RiderHeight - 2 * Gap.Tight))
            {
                new HorsePortraitUI { PortraitType = HorsePortraitType.Head }, HorsePicture.Bust(),
            },
            name, expand,
            Ui.IconButton("horse", SelectHorseOnClick, "Other horse", ButtonLook.Plate).Captioned("barrels.overview.other_horse"),
            new Box("Talents", new Pin(new(0, 1), new(1, 1), new(0.5f, 0), new(0, 100 + 2 * Gap.Tight), Vector2.Zero))
            {
                new LayoutElement { LeaveOut = true }, new SizeFitter { Fits = Axis.Height }, new Column { Expands = Axis.Width },
                m_currentHorseTraitsUI,
            },
        };
    }

    static TweenAnimator Animator(Side side) => new()
    {
        AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.SlideIn(side), ExitSequence = Moves.SlideOut(side),
    };
}
