/// <summary>
/// The whole summer from an empty folder, in the real game without a window. The saved game of each mission stays in artifacts/summer/SEED,
/// so that one can go on there; steps.txt beside them tells what the player did.
/// </summary>
static class Summer
{
    static readonly int[] s_seeds = [1, 2, 3];

    /// <summary>Side by side; true when all came to the end.</summary>
    /// <param name="words">Seeds, and missions as Play takes them.</param>
    public static bool PlayAll(string[] words, Action<string> tell)
    {
        int[] seeds = [.. words.Where(IsSeed).Select(int.Parse)];
        string[] missions = [.. words.Where(static word => !IsSeed(word))];
        var summers = (seeds.Length > 0 ? seeds : s_seeds).Select(seed => Task.Run(() =>
            Play(seed, missions.ElementAtOrDefault(0), missions.ElementAtOrDefault(1), line => tell($"seed {seed}  {line}"))));
        return Task.WhenAll(summers).Result.All(static isGood => isGood);
    }

    static bool IsSeed(string word) => int.TryParse(word, out _);

    /// <param name="from">The mission to begin with; null for the first day.</param>
    /// <param name="until">Null for the last ash.</param>
    static bool Play(int seed, string? from, string? until, Action<string> tell)
    {
        using var game = new PlayedGame("--headless", "--seed", $"{seed}");
        if (from != null) game.TakeCopy(FolderOf(from));
        while (from != null && !game.Ask("state").TryGetProperty("story", out _)) game.Wait(0.5);
        Directory.CreateDirectory(FolderOf(""));
        using var steps = new StreamWriter(FolderOf("steps.txt")) { AutoFlush = true };
        var player = new SummerPlayer(game, tell) { Noted = step => steps.WriteLine($"{DateTime.Now:T} {step}") };
        try
        {
            if (from == null) player.Arrive();
            player.Live(until, mission =>
            {
                // What was seen last may be written later; the mission was written at once.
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

        string FolderOf(string mission) => Path.Combine(Journey.Root, $"artifacts/summer/{seed}", mission);
    }
}
