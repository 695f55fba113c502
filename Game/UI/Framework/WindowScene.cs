using Quorvik.Windows;

/// <summary>Puts a window into its scene, with what all windows of its kind share.</summary>
static class WindowScene
{
    /// <summary>Seconds in which a popup goes.</summary>
    const float ExitTime = 0.1f;

    /// <summary>A screen that fills the window; it fades in over what was there, and can be used at once.</summary>
    public static void AddScreen(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.FullScreen, WindowLayers.Screens, contents));

    /// <summary>What stands around a page that doesn't say otherwise.</summary>
    const MenuFrameElements AroundPages = MenuFrameElements.BackButton | MenuFrameElements.MainHubButton | MenuFrameElements.PlayerLevel
        | MenuFrameElements.SoftCurrency | MenuFrameElements.PremiumCurrency | MenuFrameElements.StoreButton;

    /// <summary>A page of the notebook; the menu frame tells its name. See Ui.Page.</summary>
    public static void AddPage(this Scene scene, HxWindow window, string title, Box page)
    {
        window.HeaderStringKey = title;
        if (window.MenuFrameState == MenuFrameElements.None) window.MenuFrameState = AroundPages;
        scene.AddScreen(window, page);
    }

    /// <summary>A card above a darkened screen; see Ui.Popup.</summary>
    public static void AddPopup(this Scene scene, HxWindow window, Box card)
    {
        // Keys that choose an answer must not steer the horse.
        window.DisableInputActionMaps = true;
        card.Add(new WindowTransitionScaleEnter { StartScale = new(0.92f), Duration = 0.18f, EasingMode = Ease.OutBack });
        if (window.MenuFrameState != MenuFrameElements.None) card.Add(new BelowPurse());
        var root = Root(window, Window.Type.Popup, WindowLayers.Popups, [card]);
        root.Add(Ui.Veil());
        root.Add(new WindowTransitionFadeExit { Duration = ExitTime });
        if (window.ChangeCanvasForBlur) root.AddBackdrop(ExitTime);
        scene.Add(root);
    }

    /// <summary>Fills the window, while what is below stays in sight wherever it leaves room.</summary>
    public static void AddView(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.Popup, WindowLayers.Popups, contents));

    /// <summary>Lays a blurred, darkened picture of everything below behind a window, and lets it come and go with that.</summary>
    public static void AddBackdrop(this Box window, float exitTime)
    {
        window.Add(new Darkenator { DarkenatorColor = DarkenatorColor.Dark });
        window.Add(new WindowTransitionBlurEnter());
        window.Add(new WindowTransitionBlurExit { Duration = exitTime });
    }

    /// <summary>Stays above the screens and leaves them in use.</summary>
    public static void AddOverlay(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.Overlay, WindowLayers.Overlays, contents));

    /// <summary>Stands around several screens, and below all popups.</summary>
    public static void AddFrame(this Scene scene, HxWindow window, params ReadOnlySpan<SceneObject> contents) =>
        scene.Add(Root(window, Window.Type.Overlay, WindowLayers.Frames, contents));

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
