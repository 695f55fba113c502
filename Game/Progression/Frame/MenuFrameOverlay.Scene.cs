/// <summary>Builds the scene of the menu frame.</summary>
sealed partial class MenuFrameOverlay
{
    [Scene("MenuFrameOverlay")]
    static void Build(Scene scene)
    {
        var parts = new FrameParts();
        scene.AddOverlay(new MenuFrameOverlay(parts) { LerpCurrencyLengthMilliseconds = 200 }, parts.Frame);
        // Creates the overlay for toasts on the first visit to the menus; it survives a soft restart.
        if (!ToastsOverlay.Exists) scene.Add(new("Notices") { new ToastsOverlay(), new CaptionView() });
    }
}
