using Quorvik.Core;
using Quorvik.UI;

/// <summary>Driver commands that work in every scene: time, input devices and the window.</summary>
static class BasicCommands
{
    static readonly string[] s_padControls =
    [
        "south", "east", "west", "north", "up", "down", "left", "right", "left-shoulder", "right-shoulder", "left-trigger",
        "right-trigger", "left-stick", "right-stick", "left-stick-press", "right-stick-press", "start", "back", "gone",
    ];

    const double SecondsToClose = 2;

    /// <summary>
    /// How `wait-for` checks whether something is open. FlowCommands replaces it, because the flow knows more than the list of scenes.
    /// </summary>
    public static Func<string, bool> IsThere { get; set; } = HasScene;
    /// <summary>Whether something else covers it.</summary>
    public static Func<string, bool> IsCovered { get; set; } = static _ => false;
    /// <summary>Describes for the error message what happened instead.</summary>
    public static Func<string> Doing { get; set; } = Nothing;

    public static void Add()
    {
        (IsThere, IsCovered, Doing) = (HasScene, static _ => false, Nothing);
        Driver.Add("seconds", "seconds N", async (words, stop) =>
        {
            await Loop.Delay(words.Number(), TimeKind.Real, stop);
            return null;
        });
        Driver.Add("frames", "frames N", async (words, stop) =>
        {
            for (float left = words.Number(); left > 0; left--) await Loop.NextFrame(stop);
            return null;
        });
        Driver.Add("wait-for", "wait-for NAME [seconds]", WaitFor);
        Driver.Add("pointer", "pointer X Y [down|move|up]", Point);
        Driver.Add("touch", "touch FINGER X Y [down|move|up]", Touch);
        Driver.Add("wheel", "wheel NOTCHES", words => App.Send(new("mouse/wheel", new Vector2(0, words.Number()))));
        Driver.Add("key", "key NAME down|up", words => Send($"key/{words.Word()}", words));
        Driver.Add("pad", "pad CONTROL VALUE [VALUE]",
            words => App.Send(new(PadControl(words), new Vector2(words.Number(), words.NumberOr(0)))));
        Driver.Add("push", "push BUTTON [TIMES]", Push);
        Driver.Add("type", "type TEXT", words => App.Send(new("text", default, 0, words.Rest())));
        Driver.Add("record", "record FILE.wav, record off", words => SoundRecorder.Start(words.Word()));
        Driver.Add("volume", "volume Music|SFX|Ambience|UI PERCENT", static words =>
            AudioManager.Instance.ApplySetting(Enum.Parse<AudioManager.VCAType>(words.Word()), (int)words.Number()));
        Driver.AddState("music", static () => AudioManager.Exists ? $"{AudioManager.Instance.CurrentMusic}" : null);
        Driver.Add("resize", "resize W H", words => Display.Size = new(words.Number(), words.Number()));
        Driver.Add("minimise", "minimise", _ => App.Minimise());
        Driver.Add("restore", "restore", _ => App.Restore());
        Driver.Add("skip", "skip SECONDS", async (words, _) =>
        {
            await DrivenClock.Skip(words.Number());
            return null;
        });
        Driver.Add("seed", "seed N", words => Chance.Seed((int)words.Number()));
        Driver.Add("state", "state [KEY]", (words, _) =>
            Task.FromResult<object?>(words.HasMore ? Driver.State(words.Word()) : Driver.State()));
        Driver.AddState("date", () => Clock.Machine.GetUtcNow().ToString("s"));
        // Width and height in pixels of the part of the window that is used.
        Driver.AddState("picture", () => AspectRatioLimiterUtils.GetVirtualResolution() is var size ? new[] { size.X, size.Y } : null);
        Driver.AddState("scenes", () => Scenes.Loaded.Select(scene => scene.Name));
    }

    static void Send(string control, DriverWords words)
    {
        string way = words.Word();
        if (way is not ("down" or "up")) throw new DriverException($"\"{way}\" is neither down nor up.");
        App.Send(new(control, way == "down" ? 1 : 0));
    }

    static string PadControl(DriverWords words)
    {
        string name = words.Word();
        if (!s_padControls.Contains(name))
            throw new DriverException($"The gamepad has no \"{name}\". It has {string.Join(", ", s_padControls)}.");
        return $"pad/{name}";
    }

    /// <summary>Presses and releases a gamepad button, as often as given.</summary>
    static async Task<object?> Push(DriverWords words, CancellationToken stop)
    {
        string button = PadControl(words);
        for (float left = words.NumberOr(1); left > 0; left--)
            foreach (int value in (int[])[1, 0])
            {
                App.Send(new(button, value));
                await Loop.NextFrame(stop);
            }
        return null;
    }

    static void Point(DriverWords words)
    {
        // Scripts count y from the top, as pictures do.
        var place = new Vector2(words.Number(), Display.Size.Y - 1 - words.Number());
        App.Send(new("mouse/position", place));
        if (words.HasMore && words.Word() is var way && way != "move") App.Send(new("mouse/left", way == "down" ? 1 : 0));
    }

    static void Touch(DriverWords words)
    {
        int finger = (int)words.Number();
        App.Send(new($"touch/{finger}", new Vector2(words.Number(), Display.Size.Y - 1 - words.Number())));
        if (words.HasMore && words.Word() is var way && way != "move") App.Send(new($"touch/{finger}/down", way == "down" ? 1 : 0));
    }

    static bool HasScene(string name) => Scenes.Find(name) != null;
    static string Nothing() => "";

    static async Task<object?> WaitFor(DriverWords words, CancellationToken stop)
    {
        string name = words.Word();
        double end = Clock.Now + words.NumberOr(60);
        double begin = Clock.Now;
        // A popup that covers it may be about to close; if it stays, the command doesn't wait longer.
        while (!IsThere(name) || IsCovered(name) && Clock.Now < begin + SecondsToClose)
        {
            if (Clock.Now > end) throw new DriverException($"{name} did not come{Doing()}.");
            await Loop.NextFrame(stop);
        }
        return null;
    }
}
