using System.Collections;
using System.Reflection;
using System.Text.RegularExpressions;
using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.TreeFlowManager;
using Quorvik.Tutorial;

/// <summary>Checks the contents of the lessons.</summary>
public partial class LessonTests
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;

    [Fact]
    public void Everything_that_tutorials_refer_to_exists()
    {
        using var game = new TestGame(PracticeGame.AddShares);
        var tags = ReadTags();
        var missing = new List<string>();
        foreach (var lesson in Lessons.All)
            foreach (var (field, name) in NamesIn(lesson, []))
                if (name.Length > 0 && !Exists(field, name, tags)) missing.Add($"{lesson.TutorialId}: {field} \"{name}\"");
        Assert.Empty(missing);
        Assert.Equal(Lessons.All.Count, Lessons.All.DistinctBy(lesson => lesson.TutorialId).Count());
    }

    /// <summary>Otherwise a player who closes the game during an unsaved lesson could never see the lessons that depend on it.</summary>
    [Fact]
    public void No_saved_tutorial_depends_on_one_that_is_not_saved()
    {
        var kept = Lessons.All.Where(lesson => lesson.SaveOnComplete).ToDictionary(lesson => lesson.TutorialId);
        Assert.Empty(
            from lesson in kept.Values
            from name in NamesIn(lesson.Conditions, [])
            where name.Field == "tutorialId" && !kept.ContainsKey(name.Name)
            select $"{lesson.TutorialId} after {name.Name}");
    }

    [Fact]
    public void Skipping_the_first_hour_ends_it_once_and_releases_everything_it_held()
    {
        using var game = new TestGame(isNewPlayer: true, reach: "IntroCutsceneScreen");
        TestGame.Until(static () => TutorialManager.Instance.ActiveTutorial != null);
        int ended = 0;
        HxTutorialManager.Instance.OnFTUECompleted += () => ended++;
        TutorialRestrictions.HoldTime();
        TimeScaleManager.UpdateTimeScale(TutorialRestrictions.Pause, 0);
        HxTutorialManager.CheatSkipFTUE(ftueOnly: true);
        HxTutorialManager.CheatSkipFTUE(ftueOnly: true);
        Assert.Equal((1, 1f, null), (ended, Clock.Scale, TutorialManager.Instance.ActiveTutorial));
        var horse = Assert.Single(PlayerHorseManager.Instance.GetOwnedHorses()).Value;
        Assert.Equal(BalancingSettings.Instance.StartingValues.StartingHorseIDs[0], horse.CustomHorseID);
        Assert.Equal(horse, PlayerHorseManager.Instance.GetCurrentRidingHorse());
        Assert.False(HxTutorialManager.Instance.IsTutorialCompleted(BarrelRacingManager.FTUE_FINAL_STEP_ID));
    }

    /// <summary>It would hide the menu frame for good.</summary>
    [Fact]
    public void A_part_that_is_new_in_the_first_hour_does_not_start_after_it()
    {
        const string added = "FirstHour_Reminders";
        using var game = new TestGame(static state =>
        {
            PracticeGame.AddShares(state);
            Lessons.Learn(state);
            state.Tutorials.SaveTutorialState(added, isComplete: false);
        }, reach: "MainHubScreen");
        TestGame.Until(static () => HxTutorialManager.Instance.IsTutorialCompleted(added));
        Assert.Null(TutorialManager.Instance.ActiveTutorial);
    }

    [Fact]
    public void A_hint_in_the_hub_waits_for_the_pending_actions()
    {
        const string hint = "Trading_CartIsOpen";
        using var game = new TestGame(static state =>
        {
            PracticeGame.AddShares(state);
            state.DailyCalendarsProgress.SetCurrentProgress("calendar_valley", 6, 0);
            Lessons.Learn(state);
            state.Tutorials.SaveTutorialState(hint, isComplete: false);
            state.Tutorials.SaveTutorialState("Trading_OnboardingSlides", isComplete: false);
        }, hasCalendar: true, reach: "DailyLogInPopup");
        Assert.False(HxTutorialManager.Instance.IsTutorialCompleted(hint));
    }

    static bool Exists(string field, string name, List<Regex> tags) => field switch
    {
        "tutorialId" or "tutorialID" => Lessons.All.Any(lesson => lesson.TutorialId == name),
        "conversationID" => BalancingManager.Get<ConversationTable>().Rows.Any(row => row.ConversationID == name),
        "cosmeticID" or "tackID" => BalancingManager.Get<HorseCosmeticDefTable>().TryGet(name, out _),
        "customHorseID" => BalancingManager.Get<CustomHorseTable>().Get(name) != null,
        "poiID" => BalancingManager.Get<PointOfInterestDefTable>().Get(name) != null,
        "spawnPointOptions" => SpawnPointManager.Instance.HorseSpawnPoints.Any(zone => zone.TargetName == name),
        "compID" => BalancingManager.Get<DressUpCompDefTable>().Get(name) != null,
        "timeTrialID" => BalancingManager.Get<TimeTrialTable>().Get(name) != null,
        "clueTitle" or "clueDesc" or "clueImage" or "Note" => LocalisationManager.Instance.TryTranslate(name, out _),
        "barrelRaceID" => BalancingManager.Get<BarrelRacesTable>().Get(name) != null,
        "flowState" or "trigger" or "triggerToQueueAfterClose" => FlowManager.Instance.FlowMachine.FindState(name) != null,
        _ when field.EndsWith("Key") || field.EndsWith("Keys") => LocalisationManager.Instance.TryTranslate(name, out _),
        _ when field.Contains("arget") || field is "Tag" or "Choice" =>
            tags.Exists(tag => tag.IsMatch(name)) || BalancingManager.Get<HorseCosmeticDefTable>().TryGet(name.Replace("_Glow", ""), out _),
        _ => throw new NotSupportedException($"The test doesn't know the field {field} with \"{name}\"."),
    };

    /// <summary>Returns all texts in steps and conditions, with the names of their fields.</summary>
    static IEnumerable<(string Field, string Name)> NamesIn(object thing, HashSet<object> seen)
    {
        if (thing is Delegate || !seen.Add(thing)) yield break;
        if (thing is IEnumerable list)
        {
            foreach (object part in list)
                foreach (var name in NamesIn(part, seen)) yield return name;
            yield break;
        }
        for (var type = thing.GetType(); type != null && type != typeof(object); type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
            {
                string name = field.Name.TrimStart('<').Split('>')[0];
                object? value = field.GetValue(thing);
                if (value is string text) yield return (name, text);
                else if (value is IEnumerable<string> texts)
                    foreach (string one in texts) yield return (name, one);
                else if (value != null && !field.FieldType.IsPrimitive && !field.FieldType.IsEnum)
                    foreach (var below in NamesIn(value, seen)) yield return below;
            }
    }

    /// <summary>
    /// Returns the tags that screens give to their objects, read from the source code. Expressions in braces match any text.
    /// </summary>
    static List<Regex> ReadTags()
    {
        string root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "AshgroveDale.slnx"))) root = Path.GetDirectoryName(root)!;
        return [.. from file in Directory.EnumerateFiles(Path.Combine(root, "Game"), "*.cs", SearchOption.AllDirectories)
            where !file.Contains("Lessons")
            from Match tag in Tags().Matches(File.ReadAllText(file))
            select new Regex($"^{Braces().Replace(Regex.Escape(tag.Groups[1].Value), ".+")}$")];
    }

    [GeneratedRegex("""(?:TutorialTarget\(|Taught\(|SetTargetTag\(|TUTORIAL_TARGET_KEY = |TutorialTarget \w+ = new\()\$?"([^"]+)""")]
    private static partial Regex Tags();
    [GeneratedRegex(@"\\\{.*?}")]
    private static partial Regex Braces();
}
