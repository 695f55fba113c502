/*
 * Offers the game modes as cards on two shelves that scroll sideways together. Build creates the
 * page, and each call of Card also records its poster and its card, and for most modes the option
 * that FocusOnGameMode looks up. The posters stay empty until OnShow draws them with the current
 * avatar and horse. A click either enters the game directly or triggers the screen of that mode.
 * Other code reaches the open menu through Instance and hears of it through a static event.
 */
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>The menu of all game modes, each with a poster of the player and the horse.</summary>
sealed class GameModesScreen : HxWindow
{
    const float CardWidth = 520, CardHeight = 396, PictureHeight = 276;
    /// <summary>
    /// The picture is inset by the frame on both sides: 520 - 2 * 8 = 504.
    /// </summary>
    const float Frame = 8, PosterWidth = CardWidth - 2 * Frame;
    /// <summary>The width of three cards.</summary>
    const float ShelfWidth = 3 * CardWidth + 2 * Gap.Base;
    /// <summary>The padding at both ends of the shelf.</summary>
    const float Around = 2 * Gap.Wide;

    /// <summary>The only poster without the player.</summary>
    const string WildHorses = "mode_scout";
    /// <summary>
    /// Static, so listeners can register before a menu exists and stay registered when it is
    /// replaced.
    /// </summary>
    static readonly Listeners<Action> s_entered = new();

    /// <summary>
    /// Holds only cards with an option other than None, so the scout card can't be found here.
    /// </summary>
    readonly Dictionary<GameModeMenuOptions, RectTransform> m_gameModeMenuOptions = [];
    /// <summary>
    /// Pairs each poster with the name of its preset, because OnShow needs both to draw it.
    /// </summary>
    readonly List<(PosterUI Poster, string Preset)> m_posters = [];
    readonly List<SceneObject> m_cards = [];
    /// <summary>
    /// Assigned in the middle of Build, since it needs the finished row as its content.
    /// </summary>
    ScrollView m_scrollRect = null!;

    /// <summary>
    /// None marks a card that can't be scrolled to and has no tutorial target.
    /// </summary>
    public enum GameModeMenuOptions { None, Ride, TimeTrial, DressUp, FlagChase, BarrelRacing }

    /// <summary>Raised each time the menu becomes visible.</summary>
    public static event Action? OnGameModesScreenEnter { add => s_entered.Add(value); remove => s_entered.Remove(value); }
    /// <summary>Null while the menu is closed.</summary>
    public static GameModesScreen? Instance => Single<GameModesScreen>.Instance;

    /// <summary>Duration of scrolling to an entry, in seconds.</summary>
    public float ScrollTime { get; init; } = 1;

    [Scene("GameModesScreen")]
    static void Build(Scene scene)
    {
        var screen = new GameModesScreen { MenuFrameState = RaceFrame.AroundChoice };
        var row = new Box("Ways", Pin.Along(Side.Left, 0))
        {
            new Column { Padding = new(Around, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Centre },
            new SizeFitter { Fits = Axis.Width },
            Shelf(screen.Card(GameModeMenuOptions.Ride, "ride", "mode_ride", screen.RideOnClick),
                screen.Card(GameModeMenuOptions.None, "scout", WildHorses, screen.ScoutOnClick, new ScoutModeBadgeController()),
                screen.Card(GameModeMenuOptions.BarrelRacing, "barrels", "mode_barrels", screen.BarrelRacingOnClick)),
            Shelf(screen.Card(GameModeMenuOptions.FlagChase, "flags", "mode_flags", screen.FlagChaseOnClick),
                screen.Card(GameModeMenuOptions.TimeTrial, "trials", "mode_trials", screen.TimeTrialsOnClick),
                screen.Card(GameModeMenuOptions.DressUp, "style", "mode_style", screen.DressUpOnClick, new DressUpModeBadgeController())),
        };
        // Must follow the shelves, because Card fills m_cards while they are built. The order is
        // that of the calls: the upper shelf from left to right, then the lower one.
        Cascade.Add(row, [.. screen.m_cards]);
        var bar = ScrollLists.Bar(isHorizontal: true);
        scene.AddPage(screen, "modes.title", Ui.Page(
        [
            new Box("Place")
            {
                // The view prefers the full width of a shelf with its padding but may shrink to
                // nothing, and the scrolling covers what then no longer fits.
                new LayoutElement { Flexible = new(1, 1) }, new Row { Alignment = Align.Centre, Expands = Axis.Height },
                new Box("View")
                {
                    new LayoutElement { Min = new(0, -1), Preferred = new(ShelfWidth + 2 * Around, -1), Flexible = new(0, -1) },
                    new RectMask { Softness = new(12, 0), Padding = RingLook.Room }, row,
                    (screen.m_scrollRect = new()
                    {
                        Content = (RectTransform)row.Transform, Horizontal = true, Vertical = false, BarX = bar.Get<Slider>(),
                    }),
                },
            },
            new Box("Bar") { new LayoutElement { Preferred = new(-1, 12) }, bar },
        ]));
    }

    public static void Launch(bool withLoadingScreen) => FlowManager.Instance.ReliableTrigger("GameModesScreen", withLoadingScreen,
        withLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    public void ScoutOnClick() => Trigger("ScoutScreen", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
    /// <summary>
    /// Enters the game at once instead of opening a screen for choosing, and asks for the current
    /// horse to be validated on the way.
    /// </summary>
    public void RideOnClick() =>
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext(), validateAndFixCurrentRidingHorse: true);
    public void TimeTrialsOnClick() => Trigger("TimeTrialSelectScreen");
    public void DressUpOnClick() => Trigger("DressUpCompSelectScreen");
    public void FlagChaseOnClick() => Trigger("FlagChaseSelectScreen");
    public void BarrelRacingOnClick() => Trigger("BarrelRacingSelectScreen");

    /// <summary>Scrolls an entry to the centre as far as possible, and returns when it has arrived.</summary>
    public async Task FocusOnGameMode(GameModeMenuOptions option)
    {
        // None always ends here, as no card is stored under it. The error is logged and the task
        // completes without scrolling.
        if (!m_gameModeMenuOptions.TryGetValue(option, out var card))
        {
            Log.Error(LogID.UI, "GameMode Menu Option for {0} is missing", option);
            return;
        }
        // The card is measured within the content, not the view, so the result doesn't depend on
        // how far the list is scrolled already.
        var (all, place, room) = (m_scrollRect.Content.Rect, card.In(m_scrollRect.Content), m_scrollRect.Transform.Rect);
        // The scroll position runs from 0 to 1 over the hidden width. With content of 1700, a view
        // of 1000 and a card centred at 1100, 700 is hidden, the content must move by 600, and the
        // position is about 0.86. A card centred at 300 gives -200, which is clamped to 0. The
        // minimum of 1 prevents a division by zero when everything fits.
        float hidden = MathF.Max(all.Width - room.Width, 1), middle = place.Centre.X - all.X - room.Width / 2;
        await Tween.To(() => m_scrollRect.Position.X, x => m_scrollRect.Position = new(x, 0), Math.Clamp(middle / hidden, 0, 1), ScrollTime)
            .OwnedBy(this).Wait(DestroyToken);
    }

    protected override void OnCreate() => Single<GameModesScreen>.Set(this);

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        // Without a riding horse no poster is drawn, not even the one that does without the
        // player.
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is not { } horse) return;
        // Runs at each showing, so a changed avatar or horse appears the next time. A poster whose
        // preset isn't found is skipped.
        foreach (var (poster, name) in m_posters)
            if (PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(name) is { } preset)
                poster.Show(name == WildHorses ? new(name, preset, overrideAvatar: null)
                    : new(name, preset, GameState.Instance.PlayerAvatar, horse));
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        // Listeners run before the base class handles the focus, and they run synchronously, so a
        // slow one delays it.
        s_entered.All?.Invoke();
        await base.OnGainFocus(context);
    }

    static Box Shelf(params ReadOnlySpan<Box> cards)
    {
        var shelf = new Box("Shelf") { new Row { Spacing = Gap.Base, Alignment = Align.Centre } };
        foreach (var card in cards) shelf.Add(card);
        return shelf;
    }

    /// <summary>
    /// The name serves three purposes: it names the box and forms both text keys, so "ride" needs
    /// the texts modes.ride and modes.ride.about.
    /// </summary>
    Box Card(GameModeMenuOptions option, string name, string preset, Action clicked, ABadgeController? badge = null)
    {
        var poster = new PosterUI { ProfileSize = PortraitSizes.WidePoster };
        m_posters.Add((poster, preset));
        var card = new Box(name)
        {
            new LayoutElement { Min = new(CardWidth, CardHeight), Preferred = new(CardWidth, CardHeight), Flexible = Vector2.Zero },
            new HxButton { Config = ButtonLook.Config, Type = ButtonLook.Card, Clicked = clicked },
            badge,
            new Box("Picture", Pin.Along(Side.Top, PictureHeight) with { Position = new(0, -Frame), Size = new(-2 * Frame, PictureHeight) })
            {
                // At 16:9 the poster is 504 * 9 / 16 = 283.5 high, more than the 276 of the
                // picture. It is centred, so the mask cuts 3.75 off the top and the bottom.
                new RectMask(), new Box("Poster", Pin.At(Align.Centre, PosterWidth, PosterWidth * 9 / 16)) { poster },
            },
            new Box("Words", Pin.Fill(new(Gap.Base, Gap.Hair, Gap.Base, PictureHeight + Frame + Gap.Hair)))
            {
                // The words get the height below the picture: 396 - 276 - 8 = 112, less a small
                // gap above and below.
                new Column { Spacing = Gap.Hair, Alignment = Align.Top, Expands = Axis.Width },
                Ui.Heading(Words.Of($"modes.{name}"), TextSize.Heading),
                Ui.Text(Words.Of($"modes.{name}.about"), TextSize.Small, colour: Palette.InkSoft),
            },
        };
        // Comes before the early return, so that the scout card takes part in the cascade too.
        m_cards.Add(card);
        if (option == GameModeMenuOptions.None) return card;
        // Each option should be used for one card only, because a second one would replace the
        // first as the target for scrolling.
        m_gameModeMenuOptions[option] = (RectTransform)card.Transform;
        card.Add(new TutorialTarget($"GameModes.{option}"));
        return card;
    }
}
