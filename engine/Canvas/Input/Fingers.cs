namespace Engine;

/// <summary>Passes the events of mouse and touch screen on to the pointers that they belong to.</summary>
static class Fingers
{
    const int Most = 10;

    static readonly Finger s_mouse = new(-1);
    static readonly Finger[] s_all = [s_mouse, .. Enumerable.Range(0, Most).Select(id => new Finger(id))];
    static readonly NameId s_position = "mouse/position", s_wheel = "mouse/wheel";
    static readonly NameId[] s_buttons = ["mouse/left", "mouse/right", "mouse/middle"];
    static readonly NameId[] s_touches = [.. Enumerable.Range(0, Most).Select(id => new NameId($"touch/{id}"))];
    static readonly NameId[] s_presses = [.. Enumerable.Range(0, Most).Select(id => new NameId($"touch/{id}/down"))];
    static int s_seen;

    public static int Pressed
    {
        get
        {
            int count = 0;
            foreach (var finger in s_all)
                if (finger.IsDown) count++;
            return count;
        }
    }

    public static bool IsTooLateAt(Vector2 screen) => s_all.Any(finger => finger.IsTooLateAt(screen));

    /// <summary>Runs once a frame, in the interface stage.</summary>
    public static void Update()
    {
        // A captured mouse has no pointer, and while the player uses fingers, the mouse only lies there. It must not hover over anything.
        if (IsMouseAway) s_mouse.Cancel(leaves: true);
        for (int i = 0; i < FrameHooks.Input.Length; i++) HandleInput(FrameHooks.Input[i]);
        foreach (var finger in s_all)
            if (finger != s_mouse || !IsMouseAway) finger.Settle(hasScreenChanged: s_seen != Canvases.Version);
        if (!Pointer.IsHeld) s_seen = Canvases.Version;
    }

    public static void CancelAll()
    {
        foreach (var finger in s_all) finger.Block();
        s_seen = -1;
    }

    /// <summary>If several fingers are on an object, all begin to drag it now, also those that have pressed a button on it.</summary>
    public static void DragTogether(SceneObject thing)
    {
        if (s_all.Count(finger => finger.IsDragging(thing)) < 2) return;
        foreach (var finger in s_all)
            if (finger.IsDragging(thing)) finger.BeginDrag();
    }

    /// <summary>Called before the object and everything below it is switched off or destroyed.</summary>
    public static void Forget(SceneObject root)
    {
        foreach (var finger in s_all) finger.Forget(root);
    }

    public static void Reset()
    {
        foreach (var finger in s_all) finger.Reset();
    }

    static bool IsMouseAway => Display.Cursor == CursorMode.Held || Input.LastDevice == DeviceKind.Touch;

    static void HandleInput(in RawInput input)
    {
        if (input.Control == s_position) s_mouse.MoveTo(input.Value);
        else if (input.Control == s_wheel && !IsMouseAway) s_mouse.Scroll(input.Value);
        else if (Array.IndexOf(s_buttons, input.Control) is >= 0 and var button)
        {
            if (!IsMouseAway) s_mouse.Turn((PointerButton)button, input.Value.X != 0);
        }
        else if (Array.IndexOf(s_touches, input.Control) is >= 0 and var touch) s_all[touch + 1].MoveTo(input.Value);
        else if (Array.IndexOf(s_presses, input.Control) is >= 0 and var press)
            s_all[press + 1].Turn(PointerButton.Primary, input.Value.X != 0);
    }
}
