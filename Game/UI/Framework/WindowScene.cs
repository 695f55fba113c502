using Quorvik.Windows;

/// <summary>Puts a window into its scene, with what all windows of its kind share.</summary>
static class WindowScene
{
    /// <summary>A screen that fills the window; it fades in over what was there, and can be used at once.</summary>
    public static void AddScreen(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.FullScreen, WindowLayers.Screens, contents));

    /// <summary>A card above a darkened screen; without a height it is as high as what stands on it.</summary>
    public static void AddPopup(this Scene scene, HxWindow window, Vector2 size, params ReadOnlySpan<SceneObject> contents)
    {
        // Keys that choose an answer must not steer the horse.
        window.DisableInputActionMaps = true;
        var card = new Box("Card", Pin.At(Align.Centre, size.X, size.Y))
        {
            Ui.Paper(),
            new WindowTransitionScaleEnter { StartScale = new(0.92f), Duration = 0.18f, EasingMode = Ease.OutBack },
        };
        if (size.Y == 0)
        {
            card.Add(new Column { Expands = Axis.Width });
            card.Add(new SizeFitter { Fits = Axis.Height });
        }
        foreach (var thing in contents) card.Add(thing);
        var root = Root(window, Window.Type.Popup, WindowLayers.Popups, [card]);
        root.Add(Ui.Veil());
        root.Add(new WindowTransitionFadeExit { Duration = 0.1f });
        scene.Add(root);
    }

    /// <summary>Stays above the screens and leaves them in use.</summary>
    public static void AddOverlay(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.Overlay, WindowLayers.Overlays, contents));

    /// <summary>Off until the flow shows it, so that opening costs nothing twice.</summary>
    static Box Root(HxWindow window, Window.Type type, int layer, ReadOnlySpan<SceneObject> contents)
    {
        window.WindowType = type;
        // The player need not wait for a fade.
        window.WaitForEnterTransition = false;
        var root = new Box(window.GetType().Name, active: false)
        {
            window,
            new Canvas { Layer = layer },
            new CanvasGroup(),
            new WindowTransitionFadeEnter { Duration = 0.15f },
        };
        foreach (var thing in contents) root.Add(thing);
        return root;
    }
}
