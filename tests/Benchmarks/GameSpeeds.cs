using System.Diagnostics;
using System.Text.Json;

/// <summary>Measures the whole game: how long a player waits for it, and the time per frame in the busiest situations.</summary>
static class GameSpeeds
{
    const double MainMs = 4, SlowestMainMs = 8, LongestMs = 16, LeastFrames = 25, MemoryMb = 700, OpeningMs = 100;

    /// <summary>Measures the second start, as the first one creates the practice game.</summary>
    public static void Start()
    {
        using var game = Practice();
        game.Quit();
        var watch = Stopwatch.StartNew();
        game.Relaunch();
        game.WaitFor("MainHubScreen");
        Speed.Compare("from the start to the hub", watch.Elapsed.TotalSeconds, 3, "s");
        game.Wait(2);
        Speed.Compare("memory in the hub", Measure(game, 1).Memory, MemoryMb, "MB");
        watch.Restart();
        Ride(game);
        Speed.Compare("from the hub to riding", watch.Elapsed.TotalSeconds, 1, "s");
    }

    /// <summary>Measures a ride along a trail, with five wild horses and other animals nearby.</summary>
    public static void Ride()
    {
        using var game = Practice();
        Ride(game);
        game.Do("place 170 -32 285");
        game.Do("herd 5 Idle 30");
        game.Wait(2);
        Compare("on a ride", Measure(game, 15, "follow trail \"Dale Way\" 16"), allocatesNothing: true);
    }

    /// <summary>Measures a ride beside a wild horse, inside its ring.</summary>
    public static void Follow()
    {
        using var game = Practice();
        Ride(game);
        game.Wait(3);
        game.Do("place 128 -98 345");
        // At its first step, the code of the rider in this test is compiled, which would be measured as the longest frame.
        game.Do("follow horse 0.1");
        Longest("while a wild horse is found", Measure(game, 6, "follow horse 6"));
        game.Wait(6);
        Compare("while a wild horse is followed", Measure(game, 15, "follow horse 16"), allocatesNothing: false);
        game.Do("finds 9");
        game.Do("key W down");
        Longest("while a find comes into the bag", Measure(game, 5));

        static void Longest(string when, Cost cost) => Speed.Compare($"the longest frame {when}", cost.LongestMain, LongestMs, "ms");
    }

    public static void Chase()
    {
        using var game = Practice();
        game.Do("plain-horse");
        game.Do("flags milk_run");
        game.WaitFor("GameScreen");
        game.Wait(3);
        Compare("in a flag chase with five horses", Measure(game, 15, "race keen 16"), allocatesNothing: true);
    }

    /// <summary>Measures each place of the menus: opening it, and one frame while it is open.</summary>
    public static void Windows()
    {
        using var game = Practice();
        // Drawing is off, so that only the time for opening is measured.
        game.Do("draw off");
        var costs = new List<(string Place, Cost Opening, Cost AtRest)>();
        foreach (string place in game.Ask("places").EnumerateArray().Select(static place => place.GetString()!).ToList())
        {
            game.Do($"approach {place}");
            var opening = Measure(game, 60, $"visit {place}");
            // Portraits are drawn in the following frames, one per frame.
            game.Wait(1.5);
            costs.Add((place, opening, Measure(game, 0.5)));
            game.Do("escape");
        }
        foreach (var (place, opening, _) in Longest(static cost => cost.Opening.AboveMain))
            Speed.Compare($"opening {place}", opening.AboveMain, OpeningMs, "ms");
        foreach (var (place, _, rest) in Longest(static cost => cost.AtRest.Main))
            Speed.Compare($"{place} at rest", rest.Main, MainMs, "ms");
        foreach (var (place, _, rest) in Longest(static cost => cost.AtRest.Bytes))
            Speed.Compare($"{place} at rest", rest.Bytes, 0, "bytes a frame");

        IEnumerable<(string Place, Cost Opening, Cost AtRest)> Longest(Func<(string, Cost Opening, Cost AtRest), double> value) =>
            costs.OrderByDescending(value).Take(5);
    }

    public static void Film()
    {
        using var game = Practice();
        game.Do("trigger IntroCutsceneScreen");
        game.WaitFor("IntroCutsceneScreen");
        var parts = Enumerable.Range(0, 8).Select(_ => Measure(game, 3)).ToList();
        Speed.Compare("the slowest three seconds of the film", parts.Min(static part => part.Frames), 20, "frames a second", isLeast: true);
        Speed.Compare("memory in the film", parts.Max(static part => part.Memory), MemoryMb, "MB");
    }

    public static void Words()
    {
        using var game = Practice();
        foreach (string language in (string[])["german", "japanese", "arabic", "english"])
            Speed.Compare($"the game speaks {language}", Measure(game, 20, $"speak {language}").Seconds, 1, "s");
    }

    static PlayedGame Practice()
    {
        string program = Path.Combine(App.ContentFolder, "../publish/Game/release/AshgroveDale.dll");
        if (!File.Exists(program)) throw new FileNotFoundException("`./play --help` makes the game that is measured.", program);
        // Uses the same start profile as the script `play`.
        Environment.SetEnvironmentVariable("DOTNET_MultiCoreJitProfile", Path.Combine(Path.GetDirectoryName(program)!, "start"));
        Environment.SetEnvironmentVariable("DOTNET_EnableWriteXorExecute", "0");
        Environment.SetEnvironmentVariable("MALLOC_ARENA_MAX", "2");
        var game = PlayedGame.Of(program, "--scene", "Practice", "--size", "1280x720");
        game.WaitFor("MainHubScreen");
        game.Wait(1);
        return game;
    }

    static void Ride(PlayedGame game)
    {
        game.Do("click \"Ride out\"");
        game.WaitFor("GameScreen");
    }

    static void Compare(string where, Cost cost, bool allocatesNothing)
    {
        Speed.Compare($"frames {where}", cost.Frames, LeastFrames, "a second", isLeast: true);
        Speed.Compare($"the main thread {where}", cost.Main, MainMs, "ms");
        Speed.Compare($"its slowest hundredth {where}", cost.SlowestMain, SlowestMainMs, "ms");
        if (allocatesNothing) Speed.Compare($"asked for {where}", cost.Bytes, 0, "bytes a frame");
        Speed.Compare($"memory {where}", cost.Memory, MemoryMb, "MB");
    }

    static Cost Measure(PlayedGame game, double seconds, string command = "")
    {
        var cost = game.Ask(FormattableString.Invariant($"perf {seconds} {command}"));
        var (main, bytes) = (cost.GetProperty("mainMs"), cost.GetProperty("mainBytes"));
        return new(Number(cost, "seconds"), Number(cost, "fps"), Number(main, "median"), Number(main, "p99"), Number(main, "most"),
            Number(main, "above"), Number(bytes, "median"), Number(cost, "memoryMb"));
    }

    static double Number(JsonElement from, string name) => from.GetProperty(name).GetDouble();

    readonly record struct Cost(
        double Seconds, double Frames, double Main, double SlowestMain, double LongestMain, double AboveMain, double Bytes, double Memory);
}
