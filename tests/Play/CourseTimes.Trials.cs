using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>Time trials: computes the seconds that each gate must add, so that an average rider reaches the finish.</summary>
static partial class CourseTimes
{
    const string TrialTable = "content/tables/TimeTrialTable.json";
    /// <summary>The share of the time between two gates that the first one adds.</summary>
    const double GivenBack = 0.6;
    /// <summary>The time for all stars in the hardest trial, relative to the time of the "keen" rider.</summary>
    const double HardestMercy = 0.95;
    /// <summary>Additional seconds where beginners ride detours, because of fords, trees or logs.</summary>
    static readonly Dictionary<string, int> s_detours = new()
    {
        ["birch_slalom"] = 12, ["dark_mile"] = 4, ["herons_edge"] = 4,
    };

    /// <summary>Returns the time in seconds at each gate and the finish, and the score in fifths of stars.</summary>
    public static (double[] Times, int Stars) RideTrial(PlayedGame game, string trial, string manner)
    {
        game.Do($"ride trial {trial}");
        game.Wait(0.5);
        game.WaitFor("GameScreen");
        game.Do($"race {manner}");
        var run = game.Ask("state trial");
        double[] times = [.. run.GetProperty("times").EnumerateArray().Select(time => time.GetDouble())];
        Assert.Equal((trial, run.GetProperty("gates").GetInt32()), (trial, times.Length));
        return (times, run.GetProperty("result").GetInt32());
    }

    /// <param name="trials">All if there are none.</param>
    public static void WriteTrials(Action<string> say, params string[] trials)
    {
        using var game = Start();
        WriteTrials(game, say, trials);
    }

    static void WriteTrials(PlayedGame game, Action<string> say, params string[] trials)
    {
        // With a target time, the ride doesn't end early.
        game.Do("trial-type targettime");
        string[] rows = File.ReadAllLines(TrialTable);
        for (int i = 0; i < rows.Length; i++)
        {
            if (Field("timeTrialID").Match(rows[i]).Groups[1].Value is not { Length: > 0 } trial) continue;
            // This trial only appears in the tutorial. Its times are set by hand, so that all beginners pass.
            if (trial == "first_trial" || trials.Length > 0 && !trials.Contains(trial)) continue;
            double[] keen = SlowestTrial(game, trial, "keen"), steady = SlowestTrial(game, trial, "steady");
            say(string.Create(CultureInfo.InvariantCulture, $"{trial}: {keen.Length} gates, keen {keen[^1]:0.0}, steady {steady[^1]:0.0}"));
            string difficulty = Field("difficulty").Match(rows[i]).Groups[1].Value;
            // In the first trials, newcomers also reach the finish with detours, a missed gate and a refused jump.
            double inHand = difficulty switch { "Easy" => 10 + steady[^1] * 0.3, "Medium" => 5, _ => 2 }
                + s_detours.GetValueOrDefault(trial);
            // Elsewhere, a good rider gets all stars even with a small mistake.
            var (best, spare) = difficulty == "VeryHard" ? (keen[^1] * HardestMercy, 0) : (keen[^1], 1);
            int perGate = Math.Max(2, (int)(steady[^1] / steady.Length * GivenBack));
            int start = (int)Math.Ceiling(steady.Select((time, gate) => time - gate * perGate).Max() + inHand);
            double most = start + (steady.Length - 1) * perGate;
            int perfect = (int)Math.Ceiling(best);
            foreach (var (name, value) in (ReadOnlySpan<(string, double)>)
            [
                ("perfectTime", perfect), ("targetTime", Math.Max(Math.Ceiling(steady[^1]), perfect + FewestSecondsApart)),
                ("countdownStartTime", start), ("countdownTimePerGate", perGate),
                ("countdownMinTimeRemaining", Math.Floor((most - steady[^1]) * 10) / 10),
                ("countdownMaxTimeRemaining", Math.Floor((most - best - spare) * 10) / 10),
            ])
                rows[i] = new Regex($"\"{name}\": [0-9.]+").Replace(rows[i],
                    string.Create(CultureInfo.InvariantCulture, $"\"{name}\": {value}"));
        }
        File.WriteAllLines(TrialTable, rows);
        game.Do("trial-type countdown");
    }

    /// <summary>Returns the longest time of three rides for each gate.</summary>
    static double[] SlowestTrial(PlayedGame game, string trial, string manner)
    {
        var rides = Enumerable.Range(0, 3).Select(_ => RideTrial(game, trial, manner).Times).ToList();
        return [.. rides[0].Select((_, gate) => rides.Max(times => times[gate]))];
    }
}
