/// <summary>The frame's own scene.</summary>
sealed partial class MenuFrameOverlay
{
    [Scene("MenuFrameOverlay")]
    static void Build(Scene scene)
    {
        var parts = new FrameParts();
        scene.AddOverlay(new MenuFrameOverlay(parts), parts.Frame);
        // Some news is told only where notices can be shown: from home on they can. They outlive a soft restart.
        if (!ToastsOverlay.Exists) scene.Add(new("Notices") { new ToastsOverlay(), new CaptionView() });
    }
}
