namespace Engine;

/// <summary>Where the canvases join the frame.</summary>
static class CanvasModule
{
    [AtStart]
    static void Join()
    {
        Input.Reset();
        App.FocusChanged += static focused =>
        {
            if (!focused) Controls.Release();
        };
        Seams.At(Stage.Events, 0, Input.Sample);
        Seams.At(Stage.Interface, 100, Input.Perform);
    }
}
