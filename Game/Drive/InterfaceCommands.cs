using Quorvik.Localisation;

/// <summary>Driver commands for controls on the screen.</summary>
static class InterfaceCommands
{
    const double LongestWait = 5;

    static readonly NameId s_finger = "touch/0/down";

    public static void Add()
    {
        Driver.Add("click", "click TARGET", (words, stop) => Press(words, "mouse/position", "mouse/left", stop));
        Driver.Add("tap", "tap TARGET", (words, stop) => Press(words, "touch/0", s_finger, stop));
        Driver.Add("speak", "speak LANGUAGE", Speak);
        Driver.AddState("selected", () => Focus.Selected?.Transform.Path);
        Driver.AddState("interfaceHeldBy", () => Pointer.HeldBy);
    }

    /// <summary>The language "longest" makes all texts as long as the longest translation, to test whether they fit.</summary>
    static async Task<object?> Speak(DriverWords words, CancellationToken stop)
    {
        string language = words.Word();
        await LocalisationManager.Instance.ChangeLanguage(language);
        if (LocalisationManager.Instance.CurrentLanguage != language)
            throw new DriverException($"The game has no texts in \"{language}\".");
        return null;
    }

    /// <summary>Clicks the middle of the control with simulated mouse or touch events; scrolls lists until it is visible.</summary>
    static async Task<object?> Press(DriverWords words, NameId position, NameId button, CancellationToken stop)
    {
        string name = words.Rest();
        double end = Clock.Now + LongestWait;
        string? hindrance;
        Vector2 place;
        // A mouse hovers over a control before it presses; a finger doesn't.
        bool hovers = button != s_finger;
        while ((hindrance = Reach(name, out place)) != null || !await StaysInPlace(name, hovers ? (NameId?)position : null, place, stop))
        {
            if (Clock.Now > end) throw new DriverException(hindrance ?? $"{name} is still moving.");
            await Loop.NextFrame(stop);
        }
        App.Send(new(position, place));
        App.Send(new(button, 1));
        await Loop.NextFrame(stop);
        App.Send(new(button, 0));
        await Loop.NextFrame(stop);
        return null;
    }

    /// <summary>Allows for rounding when a list shows a cell again.</summary>
    const float Hair = 0.01f;

    /// <summary>
    /// Moves the pointer to the control. Returns true when the control is still there in the next frame, so that animations have ended.
    /// </summary>
    static async Task<bool> StaysInPlace(string name, NameId? position, Vector2 place, CancellationToken stop)
    {
        if (position is { } pointer) App.Send(new(pointer, place));
        await Loop.NextFrame(stop);
        return Reach(name, out var now) == null && Vector2.Distance(now, place) < Hair;
    }

    /// <summary>Returns what prevents the click, or null.</summary>
    static string? Reach(string name, out Vector2 place)
    {
        place = default;
        if (Find(name) is not { } control) return $"There is no control \"{name}\" that can be used. There are: {Names()}.";
        if (Pointer.IsHeld) return $"The interface is held by {Pointer.HeldBy}.";
        control.Owner.GetAbove<ScrollView>()?.Show(control.Transform);
        place = control.Transform.OnScreen.Centre;
        if (Pointer.IgnoresPressAt(place)) return $"A press on {name} is still taken for a double click.";
        if (TopmostAt(place) is not { } top) return $"{name} can't be seen.";
        return IsIn(top, control) ? null : $"{name} lies below {top.Transform.Path}.";
    }

    static SceneObject? TopmostAt(Vector2 place)
    {
        var hit = new List<SceneObject>();
        Pointer.At(place, hit);
        return hit.Count == 0 ? null : hit[0];
    }

    static bool IsIn(SceneObject thing, Selectable control)
    {
        for (var at = thing.Transform; at != null; at = at.Parent)
            if (at == control.Transform) return true;
        return false;
    }

    /// <summary>The last match that nothing covers: a window and the one below it can have buttons with the same text.</summary>
    static Selectable? Find(string name)
    {
        var found = Usable().FindAll(control => control.Owner.Name == name || VisibleTexts.Has(control.Owner, name));
        return found.FindLast(static control => TopmostAt(control.Transform.OnScreen.Centre) is { } top && IsIn(top, control))
            ?? found.LastOrDefault();
    }

    static string Names() => string.Join(", ", Usable().Select(static control => control.Owner.Name).Distinct());

    static List<Selectable> Usable()
    {
        var controls = new List<Selectable>();
        Scenes.FindAll(controls);
        controls.RemoveAll(static control => !control.IsUsable);
        return controls;
    }
}
