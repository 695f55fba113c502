namespace Engine;

/// <summary>Turns keys and pad buttons into moves of the selection, and passes typed letters on to the selected object.</summary>
static class FocusKeys
{
    const double FirstRepeat = 0.4, NextRepeat = 0.1;

    static readonly NameId s_text = "text", s_stick = "pad/left-stick", s_submit = "pad/south";
    static readonly NameId[] s_shift = ["key/Shift", "key/RightShift"], s_control = ["key/Control", "key/RightControl"],
        s_alt = ["key/Alt", "key/RightAlt"], s_command = ["key/Command", "key/RightCommand"];
    static readonly Dictionary<NameId, Key> s_keys = Enum.GetValues<Key>().ToDictionary(static key => new NameId($"key/{key}"));
    static readonly Dictionary<NameId, Side> s_arrows = new()
    {
        ["pad/left"] = Side.Left, ["pad/right"] = Side.Right, ["pad/up"] = Side.Top, ["pad/down"] = Side.Bottom,
    };
    static Side? s_way;
    static double s_repeatAt;
    static bool s_isStickOld, s_wasBlocked;

    /// <summary>Runs once a frame, after the pointers.</summary>
    public static void Update()
    {
        if (Pointer.IsHeld)
        {
            s_wasBlocked = true;
            return;
        }
        Focus.Settle();
        for (int i = 0; i < FrameHooks.Input.Length && !Pointer.IsHeld; i++) HandleInput(FrameHooks.Input[i]);
        if (!Pointer.IsHeld) MoveByHeldPad();
        Notify<ISelectedFrame>(static (listener, _) => listener.OnSelectedFrame());
    }

    public static void Reset() => (s_way, s_isStickOld, s_wasBlocked) = (null, false, false);

    /// <summary>
    /// Called for a new screen. Ignores the stick until it is released, because the player may still be steering the horse with it.
    /// </summary>
    public static void ReleaseStick() => s_isStickOld = true;

    static void HandleInput(in RawInput input)
    {
        if (input.Control == s_text) Type(input.Text);
        else if (input.Control == s_submit && input.Value.X != 0) SubmitByPad();
        else if (input.Value.X != 0 && s_arrows.TryGetValue(input.Control, out var to)) MoveByPad(to, isNew: true);
        else if (input.Value.X != 0 && s_keys.TryGetValue(input.Control, out var key)) Press(key, isRepeat: input.Value.X > 1);
    }

    static void Press(Key key, bool isRepeat)
    {
        var before = Focus.Selected;
        char letter = key switch { Key.Return or Key.PadEnter => '\n', Key.Tab => '\t', _ => '\0' };
        Notify<IKey>(static (listener, key) => listener.OnKey(key), Event(key, letter, isRepeat));
        // The selected text field has used the key itself.
        if (Focus.Selected != before) return;
        switch (key)
        {
            case Key.Left: Focus.Move(Side.Left); break;
            case Key.Right: Focus.Move(Side.Right); break;
            case Key.Up: Focus.Move(Side.Top); break;
            case Key.Down: Focus.Move(Side.Bottom); break;
            case Key.Tab: Focus.Step(Held(s_shift) ? -1 : 1); break;
            case Key.Return or Key.PadEnter when !isRepeat: Submit(); break;
            case Key.Space when !isRepeat && !TextInput.IsOn && !Input.IsInUse("key/Space"): Submit(); break;
        }
    }

    static void Type(string text)
    {
        foreach (char letter in text) Notify<IKey>(static (listener, key) => listener.OnKey(key), Event(Key.None, letter));
    }

    /// <summary>Calls all listeners on the selected object, even if one of them fails.</summary>
    static void Notify<T>(Action<T, KeyEvent> call, KeyEvent key = default) where T : class
    {
        if (Focus.Selected is not { } target) return;
        var parts = target.Components;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is T listener && parts[i].IsSwitchedOn)
                try { call(listener, key); }
                catch (Exception error) { Journal.Write(Severity.Error, $"{target.Transform.Path}: {error}", parts[i]); }
    }

    /// <summary>
    /// After a mouse or finger was in use, the first press only shows what is selected. Enter acts at once, as in all desktop programs.
    /// </summary>
    static void SubmitByPad()
    {
        if (Focus.ByKeys || Focus.Selected?.Get<Selectable>() is not { ShowsSelection: true }) Submit();
        else Focus.ByKeys = true;
    }

    public static void Submit()
    {
        // If nothing was selected, this press only selects; the next one acts.
        bool wasShown = Focus.Selected != null;
        // The control that was clicked last has disappeared: the player means the main button, not the clicked one's neighbour.
        if (!wasShown && !Focus.ByKeys) Focus.PreferFirst();
        Focus.ByKeys = true;
        if (Focus.Wake()) return;
        wasShown = Focus.Selected != null;
        Focus.Settle();
        if (wasShown) Click();
    }

    /// <summary>Does what Enter does on the selected control.</summary>
    public static void Click()
    {
        Focus.IsPressed = true;
        Notify<ISubmit>(static (listener, _) => listener.OnSubmit());
    }

    /// <summary>Moves by the stick, and repeats arrows that are held, because pads have no key repeat.</summary>
    static void MoveByHeldPad()
    {
        var way = HeldWay();
        s_wasBlocked = false;
        MoveByPad(way, isNew: way != s_way);
    }

    static void MoveByPad(Side? way, bool isNew)
    {
        s_way = way;
        if (way is not { } to || !isNew && Clock.Now < s_repeatAt) return;
        s_repeatAt = Clock.Now + (isNew ? FirstRepeat : NextRepeat);
        Focus.Move(to);
    }

    static Side? HeldWay()
    {
        // HandleInput has already moved by each press, except by those that came while the interface was blocked.
        foreach (var (control, to) in s_arrows)
            if ((to == s_way || s_wasBlocked) && Controls.Get(control).IsHeld) return to;
        var stick = Controls.Get(s_stick).Value;
        if (stick.Length() < 0.5f) s_isStickOld = false;
        if (stick.Length() < 0.5f || s_isStickOld) return null;
        return Math.Abs(stick.X) > Math.Abs(stick.Y) ? stick.X > 0 ? Side.Right : Side.Left : stick.Y > 0 ? Side.Top : Side.Bottom;
    }

    static KeyEvent Event(Key key, char letter, bool isRepeat = false) =>
        new(key, letter, Held(s_shift), Held(s_control), Held(s_alt), Held(s_command), isRepeat);

    static bool Held(NameId[] either) => Controls.Get(either[0]).IsHeld || Controls.Get(either[1]).IsHeld;
}
