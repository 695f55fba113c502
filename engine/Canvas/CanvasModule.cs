namespace Engine;

/// <summary>Registers input, layout and drawing of canvases with the stages of a frame.</summary>
static class CanvasModule
{
    [AtStart]
    static void Join()
    {
        Reset();
        CanvasAssets.RegisterKinds();
        App.FocusChanged += static focused =>
        {
            if (focused) return;
            Controls.Release();
            Fingers.CancelAll();
        };
        Seams.Waking = Layout.Wake;
        Seams.Sleeping = Leave;
        Seams.At(Stage.Events, 0, Input.Sample);
        Seams.At(Stage.Interface, 0, Fingers.Update);
        Seams.At(Stage.Interface, 5, TextInput.Update);
        Seams.At(Stage.Interface, 10, FocusKeys.Update);
        Seams.At(Stage.Interface, 100, Input.Perform);
        Seams.At(Stage.Layout, 0, Canvases.Refresh);
    }

    /// <summary>An object was switched off or destroyed: pointers, selection and layout drop their references to it.</summary>
    static void Leave(SceneObject root)
    {
        Fingers.Forget(root);
        Focus.Forget(root);
        Layout.Leave(root);
    }

    static void Reset()
    {
        Input.Reset();
        Pointer.Reset();
        Fingers.Reset();
        Focus.Reset();
        FocusKeys.Reset();
        TextInput.Reset();
        Layout.Reset();
        FingerRoom.Reset();
        Graphics.Reset();
        Canvas.Reset();
        Canvases.Reset();
    }
}
