namespace Quorvik.Consent;

/// <summary>The result of WaitUntilTimed.</summary>
public readonly record struct WaitUntilTimedResult(bool Success, double SecondsToWait, double SecondsElapsed)
{
    public override string ToString() => FormattableString.Invariant(
        $"WaitUntilTimedResult: [Success:{Success}, SecondsElapsed:{SecondsElapsed:N2}s/{SecondsToWait:N2}s]");
}

/// <summary>Helpers for waiting with a time limit.</summary>
public static class Utilities
{
    /// <summary>
    /// Waits until the condition is true, but no longer than the given time. Uses real time, because the game's clock may stand still
    /// while the game starts.
    /// </summary>
    public static async Task<WaitUntilTimedResult> WaitUntilTimed(Func<bool> predicate, double secondsWait)
    {
        bool isMet = predicate();
        if (isMet || secondsWait <= 0) return new(isMet, secondsWait, 0);
        double start = Clock.Now, end = start + secondsWait;
        await Loop.Until(() => predicate() || Clock.Now > end);
        return new(Clock.Now < end, secondsWait, Clock.Now - start);
    }

    public static string NullableToString(bool? value) => value?.ToString() ?? "no value set";
}
