/// <summary>Plays the first hour of somebody who does what she is told.</summary>
static class FirstHour
{
    /// <summary>What went wrong, if anything did.</summary>
    public static string? Play(string bucket, string[] leavesIn, Action<string> tell)
    {
        using var game = new PlayedGame("--headless");
        game.Do("lockstep");
        var pupil = new Pupil(game, bucket, leavesIn, tell);
        try { pupil.Learn(); }
        catch (JourneyException fault) { return $"{bucket}: {fault.Message}"; }
        // However often she came back to a step, each came for the first time in its turn, and none was left out.
        var steps = pupil.Steps.Distinct().ToArray();
        var numbers = steps.Select(static step => int.Parse(step.Split(' ')[0]));
        return numbers.SequenceEqual(Enumerable.Range(1, steps.Length)) && steps[^1].EndsWith("the last")
            ? null : $"{bucket}: the steps are not in order: {string.Join("; ", steps)}";
    }
}
