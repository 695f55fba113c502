/// <summary>The frame's own scene.</summary>
sealed partial class MenuFrameOverlay
{
    [Scene("MenuFrameOverlay")]
    static void Build(Scene scene)
    {
        var parts = new FrameParts();
        scene.AddOverlay(new MenuFrameOverlay(parts), parts.Frame);
    }
}
