using System.Diagnostics;

/// <summary>
/// A way through the game, written down as the driver's commands. Two more are for journeys only: `relaunch` closes the game and
/// starts it again on the same saved game, `relaunch killed` ends it without a warning.
/// </summary>
sealed class Journey(string name, bool inWindow)
{
    const string Options = "# options:";

    static readonly string s_root = FindRoot();
    static readonly string s_folder = Path.Combine(s_root, "tests/Play/journeys");

    readonly string m_pictures = Path.Combine(s_root, "artifacts/pictures", name);
    int m_pictureCount;

    public static IEnumerable<string> Names =>
        Directory.EnumerateFiles(s_folder, "*.txt").Select(Path.GetFileNameWithoutExtension).Order()!;

    /// <summary>Plays journeys side by side and tells of each; false when one has failed.</summary>
    public static bool PlayAll(IEnumerable<string> names, bool inWindow, Action<string> tell)
    {
        int failed = 0;
        Parallel.ForEach(names, new ParallelOptions { MaxDegreeOfParallelism = Environment.ProcessorCount }, name =>
        {
            long begin = Stopwatch.GetTimestamp();
            string? fault = new Journey(name, inWindow).Play();
            if (fault != null) Interlocked.Increment(ref failed);
            lock (s_root) tell($"{name}: {fault ?? "good"} ({Stopwatch.GetElapsedTime(begin).TotalSeconds:0} s)");
        });
        return failed == 0;
    }

    /// <summary>What went wrong, if anything did.</summary>
    public string? Play()
    {
        string file = Path.Combine(s_folder, name + ".txt");
        if (!File.Exists(file)) return $"There is no such journey. There are: {string.Join(", ", Names)}.";
        string[] lines = File.ReadAllLines(file);
        string[] options = lines is [var first, ..] && first.StartsWith(Options)
            ? first[Options.Length..].Split(' ', StringSplitOptions.RemoveEmptyEntries)
            : [];
        if (inWindow) EmptyPictures();
        using var game = new PlayedGame(inWindow ? options : [.. options, "--headless"]);
        int at = 0;
        try
        {
            // However long the player outside thinks, the game goes the same way.
            game.Do("lockstep");
            for (; at < lines.Length; at++) Obey(game, lines[at].Trim());
            Close(game);
            return null;
        }
        catch (JourneyException error)
        {
            string line = at < lines.Length ? $"line {at + 1}, {lines[at]}" : "at the end";
            if (inWindow) TakePicture(game, "failed");
            return $"{line}: {error.Message}\n  The log ends with:\n    {string.Join("\n    ", game.Log)}\n ";
        }
    }

    void Obey(PlayedGame game, string line)
    {
        if (line == "" || line[0] == '#') return;
        if (line == "relaunch") Close(game);
        else if (line == "relaunch killed")
        {
            CheckJournal(game);
            game.Kill();
        }
        else
        {
            game.Do(line);
            if (inWindow && line.Split(' ') is ["wait-for", var window, ..]) TakePicture(game, window);
            return;
        }
        game.Relaunch();
        game.Do("lockstep");
    }

    static void Close(PlayedGame game)
    {
        CheckJournal(game);
        game.Quit();
    }

    /// <summary>Whatever the game complained of and the journey did not expect is a fault.</summary>
    static void CheckJournal(PlayedGame game)
    {
        string[] lines = [.. game.Ask("journal").EnumerateArray().Select(line => line.GetString()!)];
        if (lines.Length > 0) throw new JourneyException($"the journal has unexpected lines:\n    {string.Join("\n    ", lines)}");
    }

    void TakePicture(PlayedGame game, string window)
    {
        try
        {
            // What has just come moves in.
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
