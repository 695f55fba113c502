using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The window that is active during a ride.</summary>
sealed class GameScreen : HxWindow
{
    const float GradientHeight = 260;
    /// <summary>The height of a toast at the lower edge.</summary>
    const float ToastHeight = 72;
    /// <summary>The height of the buttons at the top right with the signs of their keys.</summary>
    const float ButtonsHeight = 92;

    /// <summary>The free part of the screen turns the camera, so all elements are placed at the edges.</summary>
    public static GameHUD Build(RideParts ride, out TouchCameraController touch)
    {
        var places = ride.Places;
        places.PowerUps.Add(PowerUpsUI.Build(out var powerUps));
        places.Minimap.Add(MinimapUI.Build(out var minimap, out var minimapEye));
        ride.Add(minimapEye);
        places.Wayfinding.Add(WayfindingUI.Build(out var wayfinding));
        places.Interact.Add(InteractionPrompt.Build(out var interaction, out var collectButton));
        places.CurrentMission.Add(CurrentMissionHUDUI.Build());
        places.SpeechBubble.Add(SpeechBubble.Build(out var speech));
        places.FirstMission.Add(FirstMissionUI.Build());
        ride.Hud.Add(
        [
            places.Wayfinding, places.Corral, places.TimeTrial, places.FlagChase, places.BarrelRacing,
            RideControls.Build(out var controls, out var stamina, out var hints),
            // Above the area in which a finger steers, so that a finger can press them there.
            places.Interact, places.SpeechBubble,
            Corner("Around you", Align.TopLeft, CurrentLocationUI.Build(), places.Minimap, places.CurrentMission).As(out var column),
            Corner("Ways", Align.TopRight, RideMenuButtons.Build(out var doors)),
            // Races have other buttons in this corner.
            Corner("Below the buttons", Align.TopRight, new Box("Room") { new LayoutElement { Preferred = new(0, ButtonsHeight) } },
                places.PowerUps),
            // A toast can appear at the same time: gathering the last plant completes its task.
            Corner("Picked", Align.Bottom, InventoryItemPickupFlyUpUI.Build(collectButton),
                new Box("Room for a toast") { new LayoutElement { Preferred = new(0, ToastHeight) } }),
            GameHUD.MissionLine(), places.FirstMission, RideNotes.Build(out var notes),
            new Box("Followed") { new WildHorseSign(), new PlantSign(), new TaskSign() },
        ]);
        var all = new Box("All") { TopGradient(out var gradient), ride.Hud };
        var hud = new GameHUD
        {
            Hud = all, GameplayUI = ride.Hud, ControlsHUD = controls, StaminaTerrainUI = stamina, Hints = hints, Notes = notes,
            Places = places, Column = column.Transform, MenuButtons = doors, Minimap = minimap, WayfindingUI = wayfinding,
            InteractionUI = interaction, TopGradientTween = gradient, PowerUpsUI = powerUps, SpeechBubble = speech, HorseComposite = new(),
        };
        all.Add(hud.HorseComposite);
        ride.AddScreen(new GameScreen { AmbienceType = AudioManager.AmbienceTypes.Riding },
            new Box("Look around") { new TouchCameraController().As(out touch) },
            all,
            new Box("Owner") { hud });
        return hud;
    }

    /// <summary>Whether "back" asks whether to quit the game, because the main hub isn't available.</summary>
    public static bool AsksToQuit => !HxTutorialManager.Instance.IsFTUEComplete();

    /// <summary>
    /// Opens the main hub and pauses the ride; in races, opens the pause menu. In the first hour, asks whether to quit the game.
    /// </summary>
    public override void HandleCancelButton()
    {
        if (CorrallingCinematic.Current is { } film) film.SkipOnClick();
        else if (AsksToQuit) AskInFirstHour().Forget();
        else if (GameManager.IsBefriendingMode()) GameHUD.Current?.GoToMainHub();
        else PauseRace();
    }

    public override SceneObject? MainAction => null;

    /// <summary>
    /// Opens the pause menu of a race, and skips films. In free rides, the player can assign the button in the settings; by default it
    /// opens the main hub. While the buttons of the HUD are hidden, it does the same as "back".
    /// </summary>
    public override void HandleStartButton()
    {
        if (!GameManager.IsBefriendingMode()) PauseRace();
        else if (CorrallingCinematic.IsFilmOn || GameHUD.Current is { MenuButtons.Active: false }) HandleCancelButton();
    }

    protected override async Task OnGainFocus(FlowContext context)
    {
        GameplaySystemsManager.GetSystem<GameManager>()?.RefreshPlayerCosmetics();
        await base.OnGainFocus(context);
    }

    static void PauseRace()
    {
        switch (GameManager.GetCurrentGameMode())
        {
            case GameMode.TimeTrials: TimeTrialPausePopup.Launch(); break;
            case GameMode.FlagChase: FlagChasePausePopup.Launch(); break;
            case GameMode.BarrelRacing: BarrelRacingPausePopup.Launch(); break;
        }
    }

    static async Task AskInFirstHour()
    {
        using var standstill = new Quorvik.Core.TimeScaleGuard(0);
        await ShowQuitPopup();
    }

    static Box Corner(string name, Align corner, params SceneObject[] contents)
    {
        int across = (int)corner % 3 - 1, down = (int)corner / 3 - 1;
        return new(name, Pin.At(corner, 0, 0, -across * Gap.Margin, down * Gap.Margin) with { KeepsSides = true })
        {
            new SizeFitter(), new Column { Spacing = Gap.Base, Alignment = corner }, contents,
        };
    }

    static Box TopGradient(out TweenAnimator tween) => new("Gradient", Pin.Along(Side.Top, GradientHeight))
    {
        new Image { TakesPointers = false },
        new UIGradient { Angle = 90, StartColour = Palette.Walnut with { A = 0 }, EndColour = Palette.Walnut with { A = 0.75f } },
        new CanvasGroup { Alpha = 0, TakesPointers = false },
        new TweenAnimator
        {
            AutoPlay = TweenAnimator.AutoPlayMode.ScriptInvoked, EntrySequence = Moves.FadeIn(Pace.PageTurn),
            ExitSequence = Moves.FadeOut(Pace.PageTurn),
        }.As(out tween),
    };
}
