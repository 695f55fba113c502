namespace Quorvik.Windows;

/// <summary>All open windows, the lowest first: decides which can be seen and which listen.</summary>
static class WindowStack
{
    static readonly List<Window> s_sortedWindowStack = new(8), s_inOrderOfOpening = new(8);

    /// <summary>The window that has the focus.</summary>
    public static Window? Active { get; set; }
    public static IReadOnlyList<Window> Sorted => s_sortedWindowStack;

    /// <summary>Higher layers lie above; within a layer, what came later.</summary>
    public static void Add(Window window)
    {
        s_sortedWindowStack.Remove(window);
        s_inOrderOfOpening.Remove(window);
        s_inOrderOfOpening.Add(window);
        int place = s_sortedWindowStack.Count;
        while (place > 0 && s_sortedWindowStack[place - 1].Canvas.Layer > window.Canvas.Layer) place--;
        s_sortedWindowStack.Insert(place, window);
        // A backdrop has room between two of them.
        for (int i = 0; i < s_sortedWindowStack.Count; i++) s_sortedWindowStack[i].Canvas.Order = 2 * i;
    }

    /// <summary>Shows what the window with the focus leaves free, and hides the rest.</summary>
    public static void SetVisibilityInSortedWindows(Window window)
    {
        int place = s_sortedWindowStack.IndexOf(window);
        for (int i = place + 1; i < s_sortedWindowStack.Count; i++)
            if (s_sortedWindowStack[i].WindowType != Window.Type.Overlay) s_sortedWindowStack[i].SetCanvasActive(false);
        bool covered = window.WindowType == Window.Type.FullScreen;
        for (int i = place - 1; i >= 0; i--) covered |= Uncover(s_sortedWindowStack[i], covered);
    }

    /// <summary>Only the window with the focus can be used, and what lies above it.</summary>
    public static void SetInteractivityInSortedWindow(Window activeWindow)
    {
        int place = s_sortedWindowStack.IndexOf(activeWindow);
        for (int i = 0; i < s_sortedWindowStack.Count; i++) s_sortedWindowStack[i].SetInteractivity(place >= 0 && i >= place);
    }

    /// <summary>Takes a window out; what it covered can be seen again.</summary>
    public static void Remove(Window window)
    {
        if (Active == window) Active = null;
        s_inOrderOfOpening.Remove(window);
        if (!s_sortedWindowStack.Remove(window)) return;
        bool covered = false;
        for (int i = s_sortedWindowStack.Count - 1; i >= 0; i--) covered |= Uncover(s_sortedWindowStack[i], covered);
    }

    /// <summary>True when the window covers all below it.</summary>
    static bool Uncover(Window window, bool covered)
    {
        window.SetCanvasActive(!covered && !IsLeftBehind(window));
        return window.WindowType == Window.Type.FullScreen;
    }

    /// <summary>A screen that was opened from a popup covers it, though popups lie in a higher layer.</summary>
    static bool IsLeftBehind(Window window)
    {
        if (window.WindowType != Window.Type.Popup) return false;
        for (int i = s_inOrderOfOpening.Count - 1; i >= 0 && s_inOrderOfOpening[i] != window; i--)
            if (s_inOrderOfOpening[i].WindowType == Window.Type.FullScreen) return true;
        return false;
    }

    [AtStart]
    static void Reset()
    {
        s_sortedWindowStack.Clear();
        s_inOrderOfOpening.Clear();
        Active = null;
    }
}
