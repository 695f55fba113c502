using Quorvik.UI;

/// <summary>The window in which the player rides.</summary>
sealed class GameScreen : HxWindow
{
    public const float Dial = 176;

    static readonly Pin s_dial = Pin.At(Align.BottomLeft, Dial, Dial, Gap.Margin, Gap.Margin);

    /// <summary>The free part of the screen turns the view; all else keeps to its edges.</summary>
    public static GameHUD Build(RideParts ride, out TouchCameraController touch)
    {
        ride.Hud.Add(RideControls.Build(s_dial, out var controls));
        ride.Hud.Add(Stamina(out var stamina));
        ride.Hud.Add(RideHints.Build(out var hints));
        var hud = new GameHUD { Hud = ride.Hud, ControlsHUD = controls, StaminaTerrainUI = stamina, Hints = hints };
        ride.AddScreen(new GameScreen { AmbienceType = AudioManager.AmbienceTypes.Riding },
            new Box("Look around") { new TouchCameraController().As(out touch) },
            ride.Hud,
            new Box("Owner") { hud });
        return hud;
    }

    /// <summary>Home, while the ride waits.</summary>
    public override void HandleCancelButton()
    {
        if (GameplaySystemsManager.GetSystem<GameManager>() is not { } game) return;
        game.ExitOutOfGame();
        HxDeepLinkManager.Instance.PerformDeepLink("MainHubScreen");
        LevelLoadingManager.Instance.LevelEnd();
    }

    /// <summary>A gauge over the top of the dial; a horse with more breath has a longer one.</summary>
    static Box Stamina(out StaminaTerrainUI stamina) => new("Stamina", s_dial)
    {
        new CanvasGroup { TakesPointers = false }.As(out var group),
        new Box("Backing", Pin.Fill(9))
        {
            new RadialProgressBarUIElement { StartAngle = -60, EndAngle = 300, Thickness = 0.25f }.As(out var backing),
        },
        new Box("Bar", Pin.Fill(12))
        {
            new RadialProgressBarUIElement { StartAngle = -60, EndAngle = 300, Thickness = 0.178f }.As(out var bar),
        },
        new Box("Ground", Pin.At(Align.Centre, 24, 24, y: 36))
        {
            new Image { Colour = Palette.Cream, TakesPointers = false }.As(out var icon),
        },
        new RadialProgressBarUI { Backing = backing, Bar = bar }.As(out var ring),
        new StaminaTerrainUI
        {
            RadialProgressBar = ring, CanvasGroup = group, EffectIcon = icon,
            TrailEffectIcon = Skin.LineIcon("trail"), WaterEffectIcon = Skin.LineIcon("drop"),
        }.As(out stamina),
    };
}
