using System.Globalization;
using System.Text.Json;

/// <summary>
/// Somebody who presses anything in any window, with every device, also twice in a frame and while windows come and go. The same seed leads
/// to the same presses, as far as loading takes as many frames.
/// </summary>
sealed class RandomPlayer(PlayedGame game, int seed)
{
    const int StepsToTell = 30, StepsToLook = 6, StepsToGoHome = 60, StepsToDie = 400, LongestWayHome = 80, Choices = 3;
    const int MostMillisecondsToLive = 40;
    /// <summary>By then most has been seen and is kept; from then on, so many megabytes may come. Each language brings letters.</summary>
    const double HoursToFill = 0.5;
    const long MemoryToSpare = 100, ProcessToSpare = 250;
    /// <summary>Some rides leave more behind than others, until the next begins: the least of so many looks counts.</summary>
    const int LooksAtMemory = 6;

    const string Leave = "core.leave";

    static readonly string[] s_keys =
    [
        "Escape", "Escape", "Return", "Return", "Space", "Tab", "Up", "Down", "Left", "Right", "W", "A", "S", "D", "E", "Q", "M", "J", "F",
        "B", "P", "H", "I", "C", "Delete", "Backspace", "PageDown", "F5",
    ];
    static readonly string[] s_buttons =
    [
        "south", "south", "south", "east", "west", "north", "start", "back", "up", "down", "left", "right", "left-shoulder",
        "right-shoulder",
    ];
    static readonly string[] s_ofRaces =
    [
        "TimeTrialResultsScreen", "BarrelRacingResultsScreen", "FlagChaseResultsScreen",
        "TimeTrialPausePopup", "BarrelRacingPausePopup", "FlagChasePausePopup", "TimeTrialRetryPopup", "QuitToyPopup",
    ];
    static readonly string[] s_sticks = ["left-stick", "right-stick", "left-trigger", "right-trigger"];

    readonly Queue<string> m_steps = new();
    readonly List<string> m_commands = [];
    readonly Dictionary<string, int> m_pressed = [];
    Random m_chance = new(seed);
    readonly List<(long Live, long All)> m_memory = [];
    bool m_hasSkipped, m_wasRefused;
    double m_hours, m_hoursBefore;

    /// <summary>Never leaves the game, and never loses her power: only then memory can be watched for hours.</summary>
    public bool Stays { get; init; }
    /// <summary>Hears how memory grows, at every half hour.</summary>
    public Action<string>? Tell { get; init; }
    /// <summary>Steps that went well.</summary>
    public int Steps { get; private set; }
    /// <summary>Of the game's own time, over all its lives.</summary>
    public double Hours => m_hoursBefore + m_hours;
    /// <summary>All windows that were seen, and how often.</summary>
    public Dictionary<string, int> Windows { get; } = [];

    /// <summary>What went wrong, with the last steps before it.</summary>
    public string? Play(Func<bool> isOver)
    {
        try
        {
            for (; !isOver(); Steps++)
            {
                m_chance = new(seed * 100_003 + Steps);
                m_commands.Clear();
                try
                {
                    Step();
                    if (Steps % StepsToLook == 0) Look();
                    if (Steps % StepsToGoHome == StepsToGoHome - 1) GoHome();
                }
                catch (JourneyException) when (game.HasEnded) { StartAgain(); }
                finally { Keep(string.Join("; ", m_commands)); }
            }
            return null;
        }
        catch (JourneyException fault)
        {
            return $"seed {seed}, step {Steps}: {fault.Message}\n  The last steps:\n    {string.Join("\n    ", m_steps)}";
        }
    }

    void Step()
    {
        if (Stays && game.Ask("controls").EnumerateArray().Any(static control => Name(control) == Leave))
        {
            Press("key", "Escape", "down", "up");
            return;
        }
        switch (m_chance.Next(100))
        {
            case < 50: Click(times: m_chance.Next(5) == 0 ? 2 : 1); break;
            case < 54: ClickTwoAtOnce(); break;
            case < 72: Press("key", s_keys[m_chance.Next(s_keys.Length)], "down", "up"); break;
            case < 84: Press("pad", s_buttons[m_chance.Next(s_buttons.Length)], "1", "0"); break;
            case < 87:
                string stick = s_sticks[m_chance.Next(s_sticks.Length)];
                Press("pad", stick, $"{m_chance.Next(-1, 2)} {m_chance.Next(-1, 2)}", "0 0");
                break;
            case < 91: Drag(); break;
            case < 93: Do($"wheel {m_chance.Next(-5, 6)}"); break;
            case < 95: Do($"type {(m_chance.Next(2) == 0 ? "Hazel" : "<b>ß 🐎")}"); break;
            case < 97: Do($"resize {640 + m_chance.Next(1300)} {400 + m_chance.Next(700)}"); break;
            case < 98:
                Do("minimise");
                Frames(20);
                Do("restore");
                break;
            case < 99:
                Do($"skip {m_chance.Next(1, 30) * 3600}");
                m_hasSkipped = true;
                break;
            default: Do("seconds 5"); break;
        }
        if (m_chance.Next(StepsToDie) == 0 && !Stays) Die();
        // Some don't wait until anything has happened.
        if (m_chance.Next(3) == 0) Frames(3);
        else Do(string.Create(CultureInfo.InvariantCulture, $"seconds {0.2 + m_chance.NextDouble():0.0}"));
    }

    void Click(int times)
    {
        string place = Control();
        for (int i = 0; i < times; i++)
        {
            Do($"pointer {place} down");
            Frames(3);
            Do($"pointer {place} up");
        }
    }

    void ClickTwoAtOnce()
    {
        string[] places = [Control(), Control()];
        for (int finger = 0; finger < 2; finger++) Do($"touch {finger} {places[finger]} down");
        Frames(3);
        for (int finger = 0; finger < 2; finger++) Do($"touch {finger} {places[finger]} up");
    }

    void Press(string device, string control, string down, string up)
    {
        Do($"{device} {control} {down}");
        Frames(m_chance.Next(4) == 0 ? 60 : 4);
        Do($"{device} {control} {up}");
    }

    void Drag()
    {
        Do($"pointer {Control()} down");
        Frames(2);
        for (int i = 0; i < 3; i++)
        {
            Do($"pointer {Control()}");
            Frames(4);
        }
        Do($"pointer {Control()} up");
    }

    /// <summary>Rather something new: the doors around every menu would lead away from everything else.</summary>
    string Control()
    {
        JsonElement[] controls = [.. game.Ask("controls").EnumerateArray().Where(control => !Stays || Name(control) != Leave)];
        if (controls.Length == 0) return $"{m_chance.Next(1000)} {m_chance.Next(600)}";
        var control = m_chance.GetItems(controls, Choices).MinBy(one => m_pressed.GetValueOrDefault(Name(one)));
        m_pressed[Name(control)] = m_pressed.GetValueOrDefault(Name(control)) + 1;
        m_commands.Add($"({Name(control)})");
        return $"{control.GetProperty("x").GetInt32()} {control.GetProperty("y").GetInt32()}";
    }

    static string Name(JsonElement control) => control.GetProperty("name").GetString()!;

    void Frames(int most)
    {
        int frames = m_chance.Next(most);
        if (frames > 0) Do($"frames {frames}");
    }

    void Do(string command)
    {
        m_commands.Add(command);
        game.Do(command);
    }

    string Look()
    {
        CheckJournal();
        var answer = game.Ask("faults");
        string window = answer.GetProperty("window").GetString()!;
        m_commands.Add($"[{window}]");
        Windows[window] = Windows.GetValueOrDefault(window) + 1;
        string[] faults = answer.GetProperty("faults").Deserialize<string[]>()!;
        if (faults.Length > 0) throw new JourneyException(string.Join("\n  ", faults));
        if (window != "MainHubScreen") m_hasSkipped = false;
        string[] badges = answer.GetProperty("badges").Deserialize<string[]>()!;
        if (badges.Length > 0 && !m_hasSkipped) throw new JourneyException(string.Join("\n  ", badges));
        CheckJournal();
        return window;
    }

    /// <summary>From everywhere, Escape leads home in the end; where it leads nowhere, some button must.</summary>
    void GoHome()
    {
        var way = new List<string>();
        while (Look() is var window && window != "MainHubScreen")
        {
            way.Add(window);
            if (way.Count > LongestWayHome) throw new JourneyException($"There is no way home: {string.Join(", ", way)}");
            if (way.Count(one => one == window) > 2 && m_chance.Next(3) > 0) Click(1);
            else
            {
                Do("key Escape down");
                Do("frames 2");
                Do("key Escape up");
            }
            Do("seconds 0.5");
        }
        CheckMemory();
        if (m_chance.Next(3) > 0) SetOut();
    }

    void CheckMemory()
    {
        var memory = game.Ask("memory");
        double before = m_hours;
        m_hours = memory.GetProperty("hours").GetDouble();
        var (live, all) = (memory.GetProperty("liveMb").GetInt64(), memory.GetProperty("allMb").GetInt64());
        if ((int)(m_hours / HoursToFill) > (int)(before / HoursToFill))
            Tell?.Invoke($"seed {seed}, step {Steps}: {m_hours} h since the start, {live} MB live, {all} MB in all{Holders()}");
        if (m_hours < HoursToFill) return;
        m_memory.Add((live, all));
        if (m_memory.Count < 2 * LooksAtMemory) return;
        var (first, last) = (Least(m_memory.Take(LooksAtMemory)), Least(m_memory.TakeLast(LooksAtMemory)));
        if (last.Live > first.Live + MemoryToSpare || last.All > first.All + ProcessToSpare)
            throw new JourneyException($"Memory grew from {first} to {last} MB: {game.Ask("leftovers").GetRawText()}");
    }

    /// <summary>Whoever stays wants to know what grows.</summary>
    string Holders()
    {
        if (!Stays) return "";
        var left = game.Ask("leftovers");
        return string.Concat(new[] { "kilobytes", "most", "held" }.Select(kind => $"\n  {kind}: {left.GetProperty(kind).GetRawText()}"));
    }

    static (long Live, long All) Least(IEnumerable<(long Live, long All)> looks) =>
        (looks.Min(static look => look.Live), looks.Min(static look => look.All));

    /// <summary>By chance alone nobody sees the far corners of the game.</summary>
    void SetOut()
    {
        // Nobody halts a race that she doesn't ride, or sees its result.
        string[] places = [.. game.Ask("places").Deserialize<string[]>()!.Except(s_ofRaces)];
        // What the hub has to say comes first, and may well stand in the way.
        try { Do($"visit {places[m_chance.Next(places.Length)]}"); }
        catch (JourneyException) when (!game.HasEnded) { m_wasRefused = true; }
    }

    void CheckJournal()
    {
        string[] lines = [.. game.Ask("journal").EnumerateArray().Select(line => line.GetString()!).Where(line => !IsUntranslated(line))];
        if (lines.Length > 0) throw new JourneyException($"The journal has unexpected lines:\n    {string.Join("\n    ", lines)}");
    }

    /// <summary>The baker tells of texts that other languages still lack.</summary>
    static bool IsUntranslated(string line) => line.Contains("There is no text") && !line.Contains("in english");

    /// <summary>Whoever says that she wants to leave may do so; she comes back at once.</summary>
    void StartAgain()
    {
        if (game.ExitCode != (m_wasRefused ? 1 : 0))
            throw new JourneyException($"The game ended with {game.ExitCode}:\n    {string.Join("\n    ", game.Log)}");
        m_commands.Add("(left and came back)");
        Return();
    }

    /// <summary>The power fails just after she has pressed something.</summary>
    void Die()
    {
        string place = Control();
        m_commands.Add("(died and came back)");
        game.Do($"pointer {place} down");
        game.Do("frames 1");
        game.EndWithin(m_chance.Next(MostMillisecondsToLive), $"pointer {place} up");
        Return();
    }

    void Return()
    {
        game.Relaunch();
        Begin();
        m_memory.Clear();
        (m_hoursBefore, m_hours, m_wasRefused) = (Hours, 0, false);
    }

    public void Begin()
    {
        game.WaitFor("MainHubScreen");
    }

    void Keep(string step)
    {
        if (m_steps.Count == StepsToTell) m_steps.Dequeue();
        m_steps.Enqueue($"{Steps}: {step}");
    }
}
