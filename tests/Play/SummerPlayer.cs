using System.Globalization;
using System.Text.Json;

/// <summary>
/// Somebody who lives the whole summer: she does what the story asks for, and plays as one does of an evening when it asks for a level.
/// All by ordinary input, and by the driver's riders.
/// </summary>
sealed partial class SummerPlayer(PlayedGame game, Action<string> tell)
{
    const int MostWindows = 60, MostTries = 12, MostEvenings = 20, StepsToTell = 30;

    /// <summary>What she presses in a window that she hasn't come for; otherwise she leaves it.</summary>
    static readonly string[] s_ways =
        ["Claim", "Collect", "Continue", "core.continue", "Answer 1", "Good to know", "Turn the page", "Skip", "OK", "Allow"];

    static readonly DateTime s_firstDay = new(2027, 6, 14);

    readonly Dictionary<string, int> m_tries = [];
    string m_mission = "";

    /// <summary>Is told whatever she does.</summary>
    public Action<string> Noted { private get; init; } = static _ => { };
    /// <summary>Is told of each window that she comes to.</summary>
    public Action<string> Came { private get; init; } = static _ => { };
    /// <summary>What she did last.</summary>
    public Queue<string> Steps { get; } = new();

    /// <summary>Says who she is, and comes home for the first time.</summary>
    public void Arrive()
    {
        new Pupil(game, "DressUpOnly", [], tell).Learn();
    }

    /// <summary>Until the story has come so far, or to its end.</summary>
    public void Live(string? untilMission, Action<string> missionBegins)
    {
        for (int evenings = 0;;)
        {
            GoHome();
            if (game.Ask("journal") is var lines && lines.GetArrayLength() > 0) throw new JourneyException(lines.ToString());
            var story = game.Ask("state story");
            string mission = story.GetProperty("id").GetString()!;
            bool isOver = story.GetProperty("isOver").GetBoolean();
            if (mission != m_mission || isOver)
            {
                if (m_mission != "") m_missionsToday++;
                (m_mission, evenings) = (mission, 0);
                m_tries.Clear();
                tell(Told(isOver ? "the end" : mission));
                missionBegins(isOver ? "end" : mission);
                GoHome();
            }
            if (isOver || mission == untilMission) return;
            if ((untilMission != null || m_missionsToday < Missions) && Strings(story, "open") is [var task, ..]) Do(task);
            // Whoever only wants to come so far doesn't go to bed.
            else if (untilMission != null && Energy > 0) Play();
            else if (evenings++ == MostEvenings) throw new JourneyException($"{mission} doesn't open after {evenings} evenings.");
            else SpendEvening();
        }
    }

    DateTime Now => DateTime.Parse(game.Ask("state date").GetString()!, CultureInfo.InvariantCulture);
    int Coins => Amount("currencies", "Soft");
    int Energy => Amount("energy", "GameMode");
    int Level => Amount("levels", "player");

    int Amount(string key, string name) => game.Ask($"state {key}").TryGetProperty(name, out var amount) ? amount.GetInt32() : 0;

    string Told(string mission) => string.Create(CultureInfo.InvariantCulture,
        $"day {(Now - s_firstDay).Days + 1,2}  {mission,-7}  level {Level,2}  {Coins,5} coins {Amount("currencies", "Premium"),4} amber  " +
        $"{game.Ask("state horses").GetArrayLength(),2} horses");

    /// <summary>Once more, until it counts.</summary>
    void Do(string task)
    {
        int tries = m_tries[task] = m_tries.GetValueOrDefault(task) + 1;
        if (tries > MostTries) throw new JourneyException($"She can't do {task}: {game.Ask("state tasks")}");
        Note($"{task}:");
        var (kind, row) = Objective(task);
        switch (kind)
        {
            case "Talk": Talk(task); break;
            case "PointOfInterest": RideTo(row.GetProperty("pointOfInterestID").GetString()!); break;
            case "RescueHorseWithTags": MakeFriends(row); break;
            case "DoAction": Act(row.GetProperty("action").GetString()!); break;
            case "BarrelRacingScore": Race(s_barrels); break;
            case "TimeTrialScore": Race(s_trials); break;
            case "CustomFlagChase": RaceForStory(row); break;
            case "EarnStars" or "Earn" or "PlayGameMode": Play(); break;
            case "DressUpScore" or "CustomDressUp": Compete(Text(row, "compID"), row.GetProperty("starIncrementTarget").GetInt32()); break;
            case "CollectIngredients": Gather(Text(row, "itemID"), Left(task)); break;
            case "Photo": Photograph(row); break;
            case "Spend": Spend(Left(task)); break;
            case "Trade": Trade(Text(row, "outputItemID")); break;
            case "ImproveTrait": ImproveTrait(); break;
            default: throw new JourneyException($"Nobody knows how to do {task}, a {kind}.");
        }
    }

    /// <summary>From the story's page.</summary>
    void Talk(string task)
    {
        Go("Mission");
        Reach("StoryHubScreen");
        game.Wait(0.5);
        Choose($"Go {task}");
        game.Wait(1);
    }

    /// <summary>What is still asked for.</summary>
    int Left(string task)
    {
        foreach (var one in game.Ask("state tasks").EnumerateArray())
            if (Text(one, "id") == task) return (int)(one.GetProperty("target").GetDouble() - one.GetProperty("progress").GetDouble());
        return 0;
    }

    /// <summary>What lies above the screen, when all rests.</summary>
    string Window
    {
        get
        {
            JsonElement found = default;
            for (int i = 0; i < 15; i++)
            {
                found = game.Ask("faults");
                if (found.GetProperty("faults").GetArrayLength() == 0) return found.GetProperty("window").GetString()!;
                game.Wait(1);
            }
            throw new JourneyException(found.ToString());
        }
    }

    HashSet<string> Controls => [.. game.Ask("controls").EnumerateArray().Select(control => control.GetProperty("name").GetString()!)];

    void GoHome()
    {
        Reach("MainHubScreen");
        // What waits for her comes a moment later.
        game.Wait(0.5);
        Reach("MainHubScreen");
    }

    /// <summary>Reads and closes what comes before it.</summary>
    void Reach(string window)
    {
        string before = "";
        for (int i = 0; i < MostWindows; i++)
        {
            string now = Window;
            Came(now);
            if (now == window) return;
            if (now == "MainHubScreen" && before != "") throw new JourneyException($"She is at home instead of {window}, after {before}.");
            Pass(before = now);
        }
        throw new JourneyException($"She doesn't come to {window}, but to {before}: {game.Ask("state texts")}");
    }

    void Pass(string window)
    {
        var controls = Controls;
        if (window == "ConfirmationPopup" && controls.Contains("Confirm")) Click("Confirm");
        else if (window != "Message" && s_ways.FirstOrDefault(controls.Contains) is { } way) Click(way);
        else game.Press("Escape");
        game.Wait(1);
    }

    void Click(string control)
    {
        Note(control);
        try { game.Do($"click \"{control}\""); }
        catch (JourneyException late) when (late.Message.Contains(" lies below ", StringComparison.Ordinal))
        {
            // Something that waited for her came just now.
            Pass(Window);
            game.Do($"click \"{control}\"");
        }
    }

    void Note(string step)
    {
        if (Steps.Count == StepsToTell) Steps.Dequeue();
        Steps.Enqueue(step);
        Noted(step);
    }

    /// <summary>Leads from home to a window.</summary>
    void Go(params string[] doors)
    {
        GoHome();
        foreach (string door in doors)
        {
            Click(door);
            game.Wait(0.5);
        }
    }

    void Skip(double seconds) => game.Do(string.Create(CultureInfo.InvariantCulture, $"skip {seconds:0}"));

    /// <summary>Undefined where there is none.</summary>
    static JsonElement Part(JsonElement row, string field) =>
        row.ValueKind == JsonValueKind.Object && row.TryGetProperty(field, out var part) ? part : default;
    static string Text(JsonElement row, string field) =>
        Part(row, field) is { ValueKind: JsonValueKind.String } text ? text.GetString()! : "";
}
