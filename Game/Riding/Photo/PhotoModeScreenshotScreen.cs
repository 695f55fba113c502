using Quorvik.TreeFlowManager;

/// <summary>Shows only the picture, without any controls.</summary>
sealed class PhotoModeScreenshotScreen : HxWindow
{
    readonly PhotoBounds m_bounds = new() { Colour = Colour.White with { A = 0 }, TakesPointers = false };
    readonly float m_boundsAlpha = 1;

    PhotoModeManager? m_photoModeManager;

    [Scene("PhotoModeScreenshotScreen")]
    static void Build(Scene scene)
    {
        var screen = new PhotoModeScreenshotScreen();
        // There is no button, so a tap anywhere closes the screen.
        scene.AddScreen(screen, new Box("Look around") { new TouchCameraController(), new TapArea(screen.HandleCancelButton) },
            new Box("Bounds") { screen.m_bounds });
    }

    [Tour("PhotoModeScreenshotScreen", From = "PhotoModeScreen")]
    static object Context() => new PhotoModeContext(ResetCamera: false);

    protected override Task OnShow(FlowContext context)
    {
        m_photoModeManager = GameplaySystemsManager.GetSystem<PhotoModeManager>();
        m_bounds.FadeTo(m_photoModeManager?.CurrentOrientation == PhotoModeManager.Orientation.Vertical ? m_boundsAlpha : 0);
        return base.OnShow(context);
    }

    public override void HandleCancelButton() => m_photoModeManager?.ShowUI();
}
