using System.Globalization;
using System.Text.Json;

/// <summary>
/// Presses random controls in all windows, with all input devices, also twice in a frame and during transitions. The same seed leads to the
/// same inputs, as long as loading takes the same number of frames.
/// </summary>
sealed class RandomPlayer(PlayedGame game, int seed)
{
    const int StepsToTell = 30, StepsToLook = 6, StepsToGoHome = 60, StepsToDie = 400, LongestWayHome = 80, Choices = 3;
    const int MostMillisecondsToLive = 40;
    const double SecondsToStart = 5;
    /// <summary>
    /// After this time most assets have been loaded and are kept. From then on, memory may only grow by a limited number of megabytes. Each
    /// language adds characters.
    /// </summary>
    const double HoursToFill = 0.5;
    const long MemoryToSpare = 100, ProcessToSpare = 250;
    /// <summary>Some rides keep memory until the next one begins, so the smallest of several measurements counts.</summary>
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

    /// <summary>The player never leaves or kills the game, so that memory can be observed for hours.</summary>
    public bool Stays { get; init; }
    /// <summary>The player is in the first hour, in which Escape doesn't lead to the hub but asks whether to leave the game.</summary>
    public bool IsNew { get; init; }
    /// <summary>Called with the memory usage every half hour.</summary>
    public Action<string>? Tell { get; init; }
    /// <summary>The number of steps without a fault.</summary>
    public int Steps { get; private set; }
    /// <summary>The game's own time, summed over all starts.</summary>
    public double Hours => m_hoursBefore + m_hours;
    public string LastSteps => $"\n  The last steps:\n    {string.Join("\n    ", m_steps)}";
    /// <summary>All windows that were visited, and how often.</summary>
    public Dictionary<string, int> Windows { get; } = [];

    /// <summary>Returns the fault and the last steps before it, or null.</summary>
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
                    if (Steps % StepsToGoHome == StepsToGoHome - 1 && !IsNew) GoHome();
                }
                catch (JourneyException) when (game.HasEnded) { StartAgain(); }
                finally { Keep(string.Join("; ", m_commands)); }
            }
            // The last step may have been to leave the game.
            try { game.Wait(1); }
            catch (JourneyException) when (game.HasEnded) { StartAgain(); }
            return null;
        }
        catch (JourneyException fault)
        {
            return $"seed {seed}, step {Steps}: {fault.Message}{LastSteps}";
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
        // Some steps don't wait for the effects of the previous one.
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

    /// <summary>
    /// Prefers controls that were pressed less often, because the navigation buttons of the menus would otherwise lead away from everything
    /// else.
    /// </summary>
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
        // The first ride has no buttons.
        if (IsNew && window == "GameScreen") faults = [.. faults.Where(static fault => !fault.StartsWith("Nothing can be pressed"))];
        if (faults.Length > 0) throw new JourneyException(string.Join("\n  ", faults));
        if (window != "MainHubScreen") m_hasSkipped = false;
        string[] badges = answer.GetProperty("badges").Deserialize<string[]>()!;
        if (badges.Length > 0 && !m_hasSkipped) throw new JourneyException(string.Join("\n  ", badges));
        CheckJournal();
        return window;
    }

    /// <summary>
    /// Escape must lead to the main hub from every window in the end. Where it has no effect, a button must close the window.
    /// </summary>
    void GoHome()
    {
        var way = new List<string>();
        while (Look() is var window && window != "MainHubScreen")
        {
            way.Add(window);
            if (way.Count > LongestWayHome) throw new JourneyException($"The player can't get back to the hub: {string.Join(", ", way)}");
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

    /// <summary>In a run for measuring memory, returns what uses it.</summary>
    string Holders()
    {
        if (!Stays) return "";
        var left = game.Ask("leftovers");
        return string.Concat(new[] { "kilobytes", "most", "held" }.Select(kind => $"\n  {kind}: {left.GetProperty(kind).GetRawText()}"));
    }

    static (long Live, long All) Least(IEnumerable<(long Live, long All)> looks) =>
        (looks.Min(static look => look.Live), looks.Min(static look => look.All));

    /// <summary>Opens a random place of the game, as random inputs alone would rarely reach the remote ones.</summary>
    void SetOut()
    {
        // Places of races are left out: the pause and the results need a running race.
        string[] places = [.. game.Ask("places").Deserialize<string[]>()!.Except(s_ofRaces)];
        // The main hub first shows its pending events, which may prevent the visit.
        try { Do($"visit {places[m_chance.Next(places.Length)]}"); }
        catch (JourneyException) when (!game.HasEnded) { m_wasRefused = true; }
    }

    void CheckJournal()
    {
        string[] lines = [.. game.Ask("journal").EnumerateArray().Select(line => line.GetString()!)];
        if (lines.Length > 0) throw new JourneyException($"The journal has unexpected lines:\n    {string.Join("\n    ", lines)}");
    }

    /// <summary>The game may end if the player has confirmed that; it is started again at once.</summary>
    void StartAgain()
    {
        if (game.ExitCode != (m_wasRefused ? 1 : 0))
            throw new JourneyException($"The game ended with {game.ExitCode}:\n    {string.Join("\n    ", game.Log)}");
        m_commands.Add("(left and came back)");
        Return();
    }

    /// <summary>Kills the game just after a press.</summary>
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
        if (IsNew) game.Wait(SecondsToStart);
        else game.WaitFor("MainHubScreen");
    }

    void Keep(string step)
    {
        if (m_steps.Count == StepsToTell) m_steps.Dequeue();
        m_steps.Enqueue($"{Steps}: {step}");
    }
}
