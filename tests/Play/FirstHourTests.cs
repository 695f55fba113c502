using Xunit.Abstractions;

public class FirstHourTests(ITestOutputHelper output)
{
    /// <summary>A journey takes the usual one, with the competition first.</summary>
    [Fact]
    public void Another_order_of_lessons_comes_to_its_end_too()
    {
        string? fault = FirstHour.Play("TimeTrialThenDressUp", leavesIn: [], output.WriteLine);
        Assert.True(fault == null, fault);
    }
}

/// <summary>Plays the first hour of somebody who does what she is told.</summary>
static class FirstHour
{
    /// <summary>All orders of lessons but the usual one. Together these players leave the game in every lesson, and come back.</summary>
    static readonly (string Bucket, string[] LeavesIn)[] s_pupils =
    [
        ("TimeTrialThenDressUp", ["Intro", "RescueHorse", "TimeTrial"]),
        ("DressUpOnly", ["HorseRehab", "Stables", "DressUp"]),
        ("TimeTrialOnly", ["PlayerLevelUp", "Story", "Wardrobe", "FirstHour"]),
    ];

    /// <summary>One after the other, without an end at the first fault.</summary>
    public static bool PlayAll(Action<string> tell) => s_pupils.Count(pupil => Play(pupil.Bucket, pupil.LeavesIn, tell) != null) == 0;

    /// <summary>What went wrong, if anything did.</summary>
    public static string? Play(string bucket, string[] leavesIn, Action<string> tell)
    {
        string? fault = FindFault(bucket, leavesIn, tell);
        tell($"{bucket}: {fault ?? "good"}");
        return fault;
    }

    static string? FindFault(string bucket, string[] leavesIn, Action<string> tell)
    {
        using var game = new PlayedGame("--headless");
        var pupil = new Pupil(game, bucket, leavesIn, tell);
        try { pupil.Learn(); }
        catch (JourneyException fault) { return fault.Message; }
        // However often she came to a step, none was left out. Two of them may come at once.
        var steps = pupil.Steps.Distinct().ToArray();
        var numbers = steps.Select(static step => int.Parse(step.Split(' ')[0])).Order();
        return numbers.SequenceEqual(Enumerable.Range(1, steps.Length)) && steps[^1].EndsWith("the last")
            ? null : $"The steps are not in order: {string.Join("; ", steps)}";
    }
}
