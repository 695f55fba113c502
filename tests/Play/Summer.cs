/// <summary>
/// Plays the whole story with a new save, in the real game without a window. The save of each mission is stored in artifacts/summer/SEED
/// (of a beginner in beginner-SEED), so that later runs can start there. steps.txt in that folder lists the player's actions.
/// </summary>
static class Summer
{
    static readonly int[] s_seeds = [1, 2, 3];

    /// <summary>Plays all seeds in parallel. Returns true when all of them have reached the end.</summary>
    /// <param name="words">Seeds, missions and --beginner, as in the command line of Play.</param>
    public static bool PlayAll(string[] words, Action<string> tell)
    {
        bool isBeginner = words.Contains("--beginner");
        int[] seeds = [.. words.Where(IsSeed).Select(int.Parse)];
        string[] missions = [.. words.Where(static word => !IsSeed(word) && !word.StartsWith('-'))];
        var summers = (seeds.Length > 0 ? seeds : s_seeds).Select(seed => Task.Run(() => Play(seed, isBeginner,
            missions.ElementAtOrDefault(0), missions.ElementAtOrDefault(1), line => tell($"seed {seed}  {line}"))));
        return Task.WhenAll(summers).Result.All(static isGood => isGood);
    }

    static bool IsSeed(string word) => int.TryParse(word, out _);

    /// <param name="from">The mission to start with; null for a new game.</param>
    /// <param name="until">Null for the end of the story.</param>
    static bool Play(int seed, bool isBeginner, string? from, string? until, Action<string> tell)
    {
        using var game = new PlayedGame("--headless", "--seed", $"{seed}");
        if (from != null) game.TakeCopy(FolderOf(from));
        while (from != null && !game.Ask("state").TryGetProperty("story", out _)) game.Wait(0.5);
        Directory.CreateDirectory(FolderOf(""));
        using var steps = new StreamWriter(FolderOf("steps.txt")) { AutoFlush = true };
        var player = new SummerPlayer(game, tell)
        {
            IsBeginner = isBeginner, Noted = step => steps.WriteLine($"{DateTime.Now:T} {step}"),
        };
        try
        {
            if (from == null) player.Arrive();
            player.Live(until, mission =>
            {
                // Other changes may be saved a little later than the mission, which is saved at once.
                game.Wait(2);
                game.KeepCopy(FolderOf(mission));
            });
            return true;
        }
        catch (JourneyException fault)
        {
            tell($"{fault.Message}\n  {string.Join("\n  ", player.Steps)}\n  The log ends with:\n    {string.Join("\n    ", game.Log)}");
            return false;
        }

        string FolderOf(string mission) => Path.Combine(Journey.Root, $"artifacts/summer/{(isBeginner ? "beginner-" : "")}{seed}", mission);
    }
}
