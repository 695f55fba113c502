using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>
/// Measures the times of a scripted rider on each course, on a horse without traits, and derives the times in the tables from them.
/// </summary>
static partial class CourseTimes
{
    const string Table = "content/tables/BarrelRacesTable.json";
    const int FewestSecondsApart = 3;

    /// <summary>
    /// For each rank, the times for a full score and for a win, relative to the rider's own. Players who know the course are faster than
    /// the "keen" rider, and the last two ranks require that.
    /// </summary>
    static readonly Dictionary<string, (double Perfect, double Target)> s_mercy = new()
    {
        ["Easy"] = (1.08, 1.4), ["Medium"] = (1.02, 1.25), ["Hard"] = (0.97, 1.1), ["VeryHard"] = (0.92, 1),
    };

    /// <summary>Returns the time in seconds and the score in fifths of stars of one ride.</summary>
    public static (double Seconds, int Stars) Ride(PlayedGame game, string race, string manner)
    {
        game.Do($"barrels {race}");
        game.Wait(0.5);
        game.WaitFor("GameScreen");
        game.Do($"race {manner}");
        var run = game.Ask("state race");
        return (run.GetProperty("clock").GetDouble(), run.GetProperty("result").GetInt32());
    }

    /// <summary>Starts the game with a horse without traits.</summary>
    public static PlayedGame Start()
    {
        var game = new PlayedGame("--headless", "--scene", "Practice");
        game.WaitFor("MainHubScreen");
        game.Do("plain-horse");
        // Unlocks the whole valley.
        game.Do("level 15");
        return game;
    }

    /// <summary>Writes the times into the tables; called by `./check --course-times`.</summary>
    /// <param name="barrels">Only these barrel courses; if there are none, all courses of all races.</param>
    public static void Write(Action<string> say, params string[] barrels)
    {
        var rides = new Dictionary<string, (double Keen, double Steady)>();
        string[] rows = File.ReadAllLines(Table);
        using var game = Start();
        for (int i = 0; i < rows.Length; i++)
        {
            string course = Field("courseID").Match(rows[i]).Groups[1].Value, rank = Field("difficulty").Match(rows[i]).Groups[1].Value;
            if (course.Length == 0 || barrels.Length > 0 && !barrels.Contains(course)) continue;
            if (!rides.TryGetValue(course, out var ride))
            {
                rides[course] = ride = (Slowest(game, course, "keen"), Slowest(game, course, "steady"));
                say(string.Create(CultureInfo.InvariantCulture, $"{course}: keen {ride.Keen:0.0}, steady {ride.Steady:0.0}"));
            }
            int perfect = (int)Math.Round(ride.Keen * s_mercy[rank].Perfect);
            int target = Math.Max((int)Math.Ceiling(ride.Steady * s_mercy[rank].Target), perfect + FewestSecondsApart);
            rows[i] = Number("targetTime").Replace(Number("perfectTime").Replace(rows[i], $"\"perfectTime\": {perfect}"),
                $"\"targetTime\": {target}");
        }
        File.WriteAllLines(Table, rows);
        if (barrels.Length > 0) return;
        WriteTrials(game, say);
        WriteFlags(game, say);
    }

    /// <summary>
    /// Returns the longest time of three rides. They differ a little, because loading times change the horse's first steps.
    /// </summary>
    static double Slowest(PlayedGame game, string race, string manner) =>
        Enumerable.Range(0, 3).Max(_ => Ride(game, race, manner).Seconds);

    static Regex Field(string name) => new($"\"{name}\": \"([^\"]*)\"");
    static Regex Number(string name) => new($"\"{name}\": [0-9]+");
}
