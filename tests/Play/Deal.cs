using System.Diagnostics;
using System.Text.Json;

/// <summary>
/// A transaction from deals.txt. The game is ended at any moment of it. Afterwards the player must have exactly what they had before or
/// after one of its steps.
/// </summary>
sealed record Deal(string Name, string[] Way, string[] Steps)
{
    const string Title = "== ", Begins = "--", Comma = "; ";
    /// <summary>The game may also be ended shortly after a step, so the range of moments is longer than the step.</summary>
    const double Longer = 1.2;
    const int MillisecondsMore = 30, MostAtOnce = 3;

    public static IReadOnlyList<Deal> All { get; } =
    [
        .. File.ReadAllText(Path.Combine(Journey.Root, "tests/Play/deals.txt")).Split('\n' + Title).Skip(1).Select(static text =>
        {
            string[] lines = text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            int begin = Array.IndexOf(lines, Begins);
            return new Deal(lines[0], lines[1..begin], lines[(begin + 1)..]);
        }),
    ];

    /// <summary>Plays all deals, or those with the given names. Returns false when one has failed.</summary>
    public static bool PlayAll(int times, string[] names, Action<string> tell)
    {
        bool isGood = true;
        var chosen = All.Where(deal => names.Length == 0 || names.Contains(deal.Name));
        Parallel.ForEach(chosen, new() { MaxDegreeOfParallelism = MostAtOnce }, deal =>
        {
            string? fault = deal.End(times, seed: 1);
            isGood &= fault == null;
            tell($"{deal.Name}: {fault ?? $"{times} times all or nothing"}");
        });
        return isGood;
    }

    /// <summary>Returns a description of the fault, or null.</summary>
    string? End(int times, int seed)
    {
        using var game = new PlayedGame("--headless", "--scene", "Practice");
        var (random, worths, milliseconds) = (new Random(seed), new List<string>(), new double[Steps.Length]);
        string at = "undisturbed";
        bool isUndone = false;
        try
        {
            GoThere(game);
            worths.Add(Worth(game));
            for (int step = 0; step < Steps.Length; step++)
            {
                long begin = Stopwatch.GetTimestamp();
                game.Do(Steps[step]);
                milliseconds[step] = Stopwatch.GetElapsedTime(begin).TotalMilliseconds;
                worths.Add(Worth(game));
            }
            if (worths.Distinct().Count() < 2) return "The steps change nothing.";
            for (int kill = 0; kill < times; kill++)
            {
                int last = random.Next(Steps.Length), after = random.Next((int)(milliseconds[last] * Longer) + MillisecondsMore);
                at = $"ended {after} ms after \"{Steps[last]}\"";
                if (!isUndone || !IsBackThere(game, worths[0]))
                {
                    game.Kill();
                    game.BeginAnew("--headless", "--scene", "Practice");
                    GoThere(game);
                }
                foreach (string step in Steps.Take(last)) game.Do(step);
                game.EndWithin(after, Steps[last]);
                game.Relaunch();
                // Collects pending rewards first, so that they don't appear between two measurements.
                game.ComeHome();
                string left = Worth(game);
                isUndone = left == worths[0];
                if (!worths.Contains(left)) return $"{at}:\n  {Difference(worths[last], worths[last + 1], left)}";
            }
            return null;
        }
        catch (JourneyException error) { return $"{at}: {error.Message}\n    {string.Join("\n    ", game.Log)}"; }
    }

    /// <summary>Returns the differences between the two allowed states and the actual one.</summary>
    static string Difference(string before, string after, string left)
    {
        string[][] all = [.. new[] { before, after, left }.Select(static worth => worth.Split(Comma))];
        var same = all[0].Intersect(all[1]).Intersect(all[2]).ToHashSet();
        string[] names = ["before", "after", "left"];
        return string.Join("\n  ", names.Zip(all, (name, worth) => $"{name}: {string.Join(Comma, worth.Except(same))}"));
    }

    /// <summary>
    /// Returns whether the game is in the initial state again. A new start takes longer. Some preparations change the player's inventory,
    /// and can't be repeated.
    /// </summary>
    bool IsBackThere(PlayedGame game, string worth)
    {
        try { GoThere(game); }
        catch (JourneyException) { return false; }
        return Worth(game) == worth;
    }

    void GoThere(PlayedGame game)
    {
        game.ComeHome();
        game.Do("no-stamps 60");
        foreach (string step in Way) game.Do(step);
        // The same seed leads to the same random rewards.
        game.Do("seed 1");
    }

    /// <summary>Returns everything that can be won or spent.</summary>
    static string Worth(PlayedGame game)
    {
        var items = game.Ask("state items").EnumerateObject().Where(static item => item.Value.GetInt32() != 0)
            .OrderBy(static item => item.Name, StringComparer.Ordinal).Select(static item => $"{item.Name} {item.Value}");
        var horses = game.Ask("state horses").EnumerateArray()
            .Select(static horse => $"{horse.GetProperty("name")} {horse.GetProperty("bond")} {horse.GetProperty("stall")}")
            .Order(StringComparer.Ordinal);
        // Also includes the records of collected rewards, as they must not be given again.
        string[] others =
        [
            "currencies", "levels", "energy", "stalls", "freeWaysHome", "stamps.calendar_valley", "story.chapter", "story.mission",
            "story.step", "collection.claimable", "competitions.entries", "week.barrelsWon", "ads.credits",
        ];
        return string.Join(Comma, [.. others.Select(path => Told(game, path)), string.Join(", ", horses), .. items]);
    }
    /// <summary>Returns a part of the state; for a list only its length.</summary>
    static string Told(PlayedGame game, string path)
    {
        string[] keys = path.Split('.');
        var value = game.Ask($"state {keys[0]}");
        foreach (string key in keys.Skip(1)) value = value.GetProperty(key);
        return value.ValueKind == JsonValueKind.Array ? $"{path} {value.GetArrayLength()}" : $"{path} {value.GetRawText()}";
    }
}
