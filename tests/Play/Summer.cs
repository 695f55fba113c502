/// <summary>
/// The whole summer from an empty folder, in the real game without a window. The saved game of each mission stays in artifacts/summer, so
/// that one can go on there; steps.txt beside them tells what she did.
/// </summary>
static class Summer
{
    static string FolderOf(string mission) => Path.Combine(Journey.Root, "artifacts/summer", mission);

    /// <param name="from">The mission to begin with; null for the first day.</param>
    /// <param name="until">Null for the last ash.</param>
    public static bool Play(string? from, string? until, Action<string> tell)
    {
        using var game = new PlayedGame("--headless");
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
    }
}
