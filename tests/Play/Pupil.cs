using System.Text.Json;

/// <summary>
/// A new player who only follows the lessons: presses the controls that are enabled, rides to the marked places, and skips all
/// conversations. Before each press, the player tries to scroll away what the lesson points at. In lessons whose IDs start with one of the
/// given texts, the player leaves the game and returns.
/// </summary>
/// <param name="tell">Called with a message for each lesson.</param>
/// <param name="playful">Presses random buttons at the beginning of each lesson; null for a player who never does.</param>
sealed class Pupil(PlayedGame game, string bucket, string[] leavesIn, Action<string> tell, RandomPlayer? playful = null)
{
    const int RandomSteps = 40;
    /// <summary>No lesson takes more steps, unless the player first has to find the way back from somewhere else.</summary>
    const int MostSteps = 40, MostStepsBack = 120;
    const int KeptDeeds = 20;
    /// <summary>By how many pixels a highlighted control may move, for example because the selected one is drawn larger.</summary>
    const int MostMoved = 8;
    /// <summary>The time in seconds within which a lesson must continue after a start.</summary>
    const double LongestStart = 120;

    /// <summary>Preferred controls if there are several; otherwise the one that was pressed least is used.</summary>
    static readonly string[] s_ways =
    [
        "Skip", "That is me", "Write it down", "Choose", "Good to know", "Turn the page", "Confirm", "Continue", "core.continue",
        "Submit",
    ];
    /// <summary>Lead back to the tutorial from screens that it didn't open. A playful player tries them at two of five presses.</summary>
    static readonly string[] s_waysBack = ["Close", "Back"];

    readonly Dictionary<string, int> m_pressed = [];
    /// <summary>The last actions, for the error message.</summary>
    readonly Queue<string> m_deeds = new();

    /// <summary>All lessons in their order.</summary>
    public List<string> Lessons { get; } = [];
    /// <summary>The steps that were reported to analytics, as "12 Step".</summary>
    public List<string> Steps { get; } = [];

    /// <summary>Plays until the tutorials are complete.</summary>
    public void Learn()
    {
        try { LearnAll(); }
        catch (JourneyException fault)
        {
            throw new JourneyException($"{fault.Message}\n  {string.Join("\n  ", m_deeds)}{playful?.LastSteps}");
        }
    }

    void LearnAll()
    {
        for (int step = 0; !IsOver(out string lesson); step++)
        {
            if (game.Ask("journal") is var lines && lines.GetArrayLength() > 0) throw new JourneyException($"In {lesson}: {lines}");
            if (!Lessons.Contains(lesson)) step = 0;
            if (step == (playful == null ? MostSteps : MostStepsBack))
                throw new JourneyException($"The pupil makes no progress in {lesson}: {game.Ask("state")}");
            if (lesson == "" || Lessons.Contains(lesson)) Do(lesson, game.Ask("faults").GetProperty("window").GetString()!);
            else
            {
                if (Lessons.Count == 0) game.Do($"bucket {bucket}");
                Lessons.Add(lesson);
                tell($"{bucket} {game.Seconds:0} s: {lesson}");
                if (leavesIn.Any(lesson.StartsWith)) ComeBack(lesson);
                if (playful != null) PlayAround(playful);
            }
            game.Wait(1);
        }
        KeepSteps();
    }

    /// <summary>Returns whether the tutorials are complete, and the current lesson; it is empty before the game has started.</summary>
    bool IsOver(out string lesson)
    {
        var state = game.Ask("state");
        lesson = state.TryGetProperty("tutorial", out var running) ? running.GetString()! : "";
        return state.TryGetProperty("ftueComplete", out var isOver) && isOver.GetBoolean();
    }

    void Do(string lesson, string window)
    {
        if (m_deeds.Count >= KeptDeeds) m_deeds.Dequeue();
        m_deeds.Enqueue($"{game.Seconds:0} s: {lesson} in {window}");
        switch (window)
        {
            case "GameScreen" when lesson == "RescueHorse_FirstRide":
                // The scripted rider can't find a way around fences, if the player has left the trail before.
                if (Count(lesson) % 4 == 3) game.Do("place 170 -32 285");
                RideToSign();
                break;
            case "GameScreen" when lesson == "RescueHorse_Corral":
                // In the first seconds after a start, players aren't told about horses nearby.
                game.Wait(7);
                // The scripted rider can't find a path around the logs.
                if (Count(lesson) % 2 == 0) game.Do("place -90 22 90");
                game.Do("follow horse 30");
                break;
            case "GameScreen" when lesson == "Wardrobe_IntroConvo":
                game.Do("place 84 -62 271");
                game.Do("key W down");
                game.Wait(3);
                game.Do("key W up");
                game.Wait(8);
                break;
            case "GameScreen" when lesson == "TimeTrial_Complete":
                // After random presses, it can be a race of another kind.
                game.Do("race steady");
                game.Wait(10);
                break;
            case "HxAgeGatePopup":
                game.Do("age 30");
                game.Do("click Confirm");
                break;
            default: Press(window); break;
        }
    }

    /// <summary>Rides for 12 seconds and steers towards the sign.</summary>
    void RideToSign()
    {
        const double Ahead = 0.2;
        const int Looks = 24;
        game.Do("key W down");
        for (int i = 0; i < Looks; i++)
        {
            var signs = game.Ask("state wayfinders");
            double right = signs.GetArrayLength() > 0 ? signs[0].GetProperty("right").GetDouble() : 0;
            string? turn = right > Ahead ? "D" : right < -Ahead ? "A" : null;
            if (turn != null) game.Do($"key {turn} down");
            game.Wait(0.5);
            if (turn != null) game.Do($"key {turn} up");
        }
        game.Do("key W up");
    }

    static void PlayAround(RandomPlayer playful)
    {
        int end = playful.Steps + RandomSteps;
        if (playful.Play(() => playful.Steps >= end) is { } fault) throw new JourneyException(fault);
    }

    /// <summary>Returns how often this was done before.</summary>
    int Count(string deed)
    {
        int before = m_pressed.GetValueOrDefault(deed);
        m_pressed[deed] = before + 1;
        return before;
    }

    /// <summary>Tries to move the highlighted control out of view. Nothing else can be pressed, so it has to stay.</summary>
    void Tug()
    {
        if (Lit() is not { } before) return;
        var (name, x, y) = before;
        game.Do($"touch 0 {x} {y} down");
        for (int i = 1; i <= 4; i++)
        {
            game.Do($"touch 0 {x + 20 * i} {y - 60 * i}");
            game.Do("frames 1");
        }
        game.Do($"touch 0 {x + 80} {y - 240} up");
        game.Do($"pointer {x} {y}");
        game.Do("wheel -8");
        game.Wait(0.2);
        foreach (string push in (string[])["pad right-stick 0 -1", "pad right-stick 1 0", "pad right-trigger 1", "key PageDown down"])
        {
            game.Do(push);
            game.Wait(0.2);
            game.Do(push.StartsWith("key") ? "key PageDown up" : $"pad {push.Split(' ')[1]} 0 0");
        }
        game.Wait(0.5);
        if (Lit() is { } after && after.Name == name && Math.Abs(after.X - x) + Math.Abs(after.Y - y) > MostMoved)
            throw new JourneyException($"{name} was moved from {x} {y} to {after.X} {after.Y}.");
    }

    (string Name, int X, int Y)? Lit() => game.Ask("state lit").EnumerateArray().FirstOrDefault() is { ValueKind: JsonValueKind.Object } one
        ? (one.GetProperty("name").GetString()!, one.GetProperty("x").GetInt32(), one.GetProperty("y").GetInt32()) : null;

    void Press(string window)
    {
        Tug();
        var controls = game.Ask("controls").EnumerateArray()
            .Select(control => (Name: control.GetProperty("name").GetString()!, X: control.GetProperty("x"), Y: control.GetProperty("y")))
            // The random player may have asked to leave the game.
            .Where(static control => control.Name != "core.leave")
            .ToArray();
        if (controls.Length == 0)
        {
            // A tap anywhere shows the controls of the photo mode again. In all sizes of the window, this place is outside the black bars.
            game.Do("pointer 620 350 down");
            game.Do("frames 2");
            game.Do("pointer 620 350 up");
            return;
        }
        string[] ways = playful != null && Count(window) % 5 >= 3 ? s_waysBack : s_ways;
        var (name, x, y) = controls.OrderBy(control => Array.IndexOf(ways, control.Name) is >= 0 and var way ? way : ways.Length)
            .ThenBy(control => m_pressed.GetValueOrDefault(window + control.Name)).First();
        m_deeds.Enqueue($"  presses {name}");
        if (name == "Leave the game")
        {
            game.Do("care");
            game.Wait(3);
            return;
        }
        Count(window + name);
        game.Do($"pointer {x} {y} down");
        game.Do("frames 2");
        game.Do($"pointer {x} {y} up");
    }

    /// <summary>
    /// Restarts the game, which must continue with the same lesson or the next one. Then follows a link to the hub, from where the lesson
    /// has to lead back.
    /// </summary>
    void ComeBack(string lesson)
    {
        KeepSteps();
        game.Quit();
        game.Relaunch();
        string found;
        for (double begin = game.Seconds; !IsOver(out found) && found == ""; game.Wait(0.5))
            if (game.Seconds > begin + LongestStart) throw new JourneyException($"After leaving the game in {lesson}, no tutorial starts.");
        if (found != lesson && Lessons.Contains(found)) throw new JourneyException($"{found} starts instead of {lesson}.");
        game.Wait(1);
        game.Do("link quorvik-hx://trigger?MainHubScreen");
    }

    void KeepSteps()
    {
        if (game.Ask("state analytics").GetProperty("steps").TryGetProperty("FTUE", out var steps))
            Steps.AddRange(steps.Deserialize<string[]>()!);
    }
}
