using System.Collections.Concurrent;
using System.Diagnostics;

/// <summary>
/// A test that is written as a list of driver commands. Six more commands exist only for journeys: `relaunch` closes the game and starts it
/// again with the same save, `relaunch killed` kills it, `relaunch closed` waits until it has ended by itself, `relaunch anew OPTIONS`
/// starts with a new save, `tour` visits all places or the named ones, and `live MISSION` plays from the first day until that mission
/// starts.
/// </summary>
sealed class Journey(string name, bool inWindow)
{
    const string Options = "# options:", Tour = "tour", Live = "live";

    readonly string m_pictures = Path.Combine(Root, "artifacts/pictures", name);
    int m_pictureCount;

    /// <summary>The root folder of the repository.</summary>
    public static string Root { get; } = FindRoot();

    public static IEnumerable<string> Names =>
        Directory.EnumerateFiles(Path.Combine(Root, "tests/Play/journeys"), "*.txt").Select(Path.GetFileNameWithoutExtension).Order()!;

    /// <summary>Plays journeys in parallel. The name of a place plays a tour of that place only.</summary>
    /// <param name="ended">Called for each journey with its name, its fault or null, and its duration in seconds.</param>
    public static void PlayAll(IEnumerable<string> names, bool inWindow, Action<string, string?, double> ended)
    {
        // Long journeys start first and are taken one by one, so that no long one runs alone at the end.
        var longestFirst = names.OrderByDescending(LengthOf).ToArray();
        var oneByOne = Partitioner.Create(longestFirst, EnumerablePartitionerOptions.NoBuffering);
        Parallel.ForEach(oneByOne, new() { MaxDegreeOfParallelism = Environment.ProcessorCount }, name =>
        {
            long begin = Stopwatch.GetTimestamp();
            string? fault;
            try { fault = new Journey(name, inWindow).Play(); }
            catch (Exception error) { fault = error.ToString(); }
            ended(name, fault, Stopwatch.GetElapsedTime(begin).TotalSeconds);
        });
    }

    /// <summary>Returns a description of the fault, or null.</summary>
    public string? Play()
    {
        string[] lines = Names.Contains(name) ? Read(name) : [.. Read(Tour).Select(line => line == Tour ? $"{Tour} {name}" : line)];
        string[] options = lines is [var first, ..] && first.StartsWith(Options)
            ? first[Options.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            : [];
        if (inWindow) EmptyPictures();
        try { return Play(lines, options); }
        finally { if (inWindow) ContactSheet.Write(m_pictures); }
    }

    /// <summary>The number of lines; some commands take as long as several hundred others.</summary>
    static int LengthOf(string journey) => !Names.Contains(journey) ? 0
        : Read(journey).Sum(static line => line == Tour || line.StartsWith(Live, StringComparison.Ordinal) ? 400 : 1);

    static string[] Read(string journey) => File.ReadAllLines(Path.Combine(Root, "tests/Play/journeys", journey + ".txt"));

    string? Play(string[] lines, string[] options)
    {
        using var game = new PlayedGame(inWindow ? options : [.. options, "--headless"]);
        int at = 0;
        try
        {
            Begin(game);
            for (; at < lines.Length; at++) Obey(game, lines[at].Trim());
            Close(game);
            return null;
        }
        catch (JourneyException error)
        {
            string line = at < lines.Length ? $"line {at + 1}, {lines[at]}" : "at the end";
            TakePicture(game, "failed");
            return $"{line}: {error.Message}\n  The log ends with:\n    {string.Join("\n    ", game.Log)}\n ";
        }
    }

    void Obey(PlayedGame game, string line)
    {
        if (line == "" || line[0] == '#') return;
        switch (line.Split(' '))
        {
            case ["relaunch"]:
                Close(game);
                StartAgain(game);
                break;
            case ["relaunch", "killed"]:
                CheckJournal(game);
                game.Kill();
                StartAgain(game);
                break;
            case ["relaunch", "closed"]:
                game.LetEnd();
                StartAgain(game);
                break;
            case ["relaunch", "anew", .. var options]:
                Close(game);
                game.BeginAnew(inWindow ? options : [.. options, "--headless"]);
                Begin(game);
                break;
            case [Tour, .. var places]:
                TakeTour(game, places);
                break;
            case [Live, var mission]:
                LiveUntil(game, mission);
                break;
            case ["wait-for", var window, ..]:
                game.Do(line);
                TakePicture(game, window);
                break;
            default:
                game.Do(line);
                break;
        }
    }

    /// <summary>Takes a picture of each window when it first appears.</summary>
    void LiveUntil(PlayedGame game, string mission)
    {
        var seen = new HashSet<string>();
        var player = new SummerPlayer(game, static _ => { })
        {
            Came = window =>
            {
                if (seen.Add(window)) TakePicture(game, window);
            },
        };
        try
        {
            player.Arrive();
            player.Live(mission, static _ => { });
        }
        catch (JourneyException fault) { throw new JourneyException($"{fault.Message}\n  {string.Join("\n  ", player.Steps)}"); }
    }

    /// <summary>Continues after a fault, and reports all faults at the end.</summary>
    void TakeTour(PlayedGame game, string[] places)
    {
        if (places.Length == 0) places = [.. game.Ask("places").EnumerateArray().Select(place => place.GetString()!)];
        var faults = new List<string>();
        foreach (string place in places)
        {
            Try(() =>
            {
                game.Do($"visit {place}");
                TakePicture(game, place);
                Try(() => game.Do("inspect"));
                Try(() => game.Do("fingers"));
                game.Do("escape");
            });
            Try(() => CheckJournal(game));

            void Try(Action step)
            {
                try { step(); }
                catch (JourneyException error) { faults.Add($"{place}: {error.Message}"); }
            }
        }
        if (faults.Count > 0) throw new JourneyException($"{faults.Count} faults on the tour:\n    {string.Join("\n    ", faults)}");
    }

    void StartAgain(PlayedGame game)
    {
        game.Relaunch();
        Begin(game);
    }

    void Begin(PlayedGame game)
    {
        if (inWindow) game.Do("draw off");
    }

    static void Close(PlayedGame game)
    {
        CheckJournal(game);
        game.Quit();
    }

    /// <summary>Fails if the game has logged warnings or errors that the journey didn't expect.</summary>
    static void CheckJournal(PlayedGame game)
    {
        string[] lines = [.. game.Ask("journal").EnumerateArray().Select(line => line.GetString()!)];
        if (lines.Length > 0) throw new JourneyException($"the journal has unexpected lines:\n    {string.Join("\n    ", lines)}");
    }

    void TakePicture(PlayedGame game, string window)
    {
        if (!inWindow) return;
        try
        {
            game.Do("settle");
            // Waits until animations of new objects are over and textures are faded in.
            game.Wait(0.5);
            game.Do($"shot \"{Path.Combine(m_pictures, $"{++m_pictureCount:00}-{window}.png")}\"");
        }
        catch (JourneyException) when (window == "failed") { }
    }

    void EmptyPictures()
    {
        if (Directory.Exists(m_pictures)) Directory.Delete(m_pictures, recursive: true);
        Directory.CreateDirectory(m_pictures);
    }

    static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "AshgroveDale.slnx"))) return folder.FullName;
        throw new DirectoryNotFoundException("The journeys are not above this program.");
    }
}
