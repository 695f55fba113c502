using Quorvik.Core.Logging;
using Quorvik.StandIns;

/// <summary>Asks the operating system once per start for the age of its user. It may not answer, so the wait is limited.</summary>
static class AgeSignalsBridge
{
    const double LongestWait = 15;

    /// <summary>The result when nothing is known.</summary>
    public static readonly AgeSignalsData UNAVAILABLE_AGE_SIGNALS;

    /// <summary>The result of the current start.</summary>
    public static AgeSignalsData LastResult { get; private set; }

    public readonly record struct AgeSignalsData(bool IsAvailable, int? AgeLower, int? AgeUpper, string? VerificationStatus,
        int? ErrorCode);

    /// <summary>Never throws.</summary>
    public static async Task CheckAgeSignals()
    {
        Log.Info(Hx.Consent.LogID.CONSENT, "AgeSignalsBridge: Checking age signals");
        LastResult = UNAVAILABLE_AGE_SIGNALS;
        var answer = new TaskCompletionSource<AgeSignalsData>();
        try { ConsentServices.AgeSignals().CheckAgeSignals(new SuccessListener(answer), new FailureListener(answer)); }
        catch (Exception error)
        {
            Log.Warning(Hx.Consent.LogID.CONSENT, "AgeSignalsBridge: Setup exception: {0}", error.Message);
        }
        double end = Clock.Now + LongestWait;
        await Loop.Until(() => answer.Task.IsCompleted || Clock.Now > end);
        if (!answer.Task.IsCompleted)
        {
            Log.Warning(Hx.Consent.LogID.CONSENT, "AgeSignalsBridge: Timed out waiting for age signals");
            return;
        }
        LastResult = await answer.Task;
        var (isAvailable, lower, upper, status, code) = LastResult;
        Log.Info(Hx.Consent.LogID.CONSENT, "AgeSignalsBridge: IsAvailable={0}, AgeLower={1}, AgeUpper={2}, Status={3}, Error={4}",
            isAvailable, TextOf(lower), TextOf(upper), TextOf(status), TextOf(code));
    }

    static string TextOf(object? value) => value?.ToString() ?? "null";

    /// <summary>May be called from any thread; only the first answer counts.</summary>
    sealed class SuccessListener(TaskCompletionSource<AgeSignalsData> answer) : IAgeSignalsSuccessListener
    {
        public void OnSuccess(AgeSignalsResult? result)
        {
            if (result == null)
                Log.Info(Hx.Consent.LogID.CONSENT,
                    "AgeSignalsBridge: NULL response implies that the territory is not active for age signals or the user is an adult.");
            answer.TrySetResult(result == null ? UNAVAILABLE_AGE_SIGNALS
                : new(result.UserStatus is not (null or "UNKNOWN"), result.AgeLower, result.AgeUpper, result.UserStatus, null));
        }
    }

    sealed class FailureListener(TaskCompletionSource<AgeSignalsData> answer) : IAgeSignalsFailureListener
    {
        public void OnFailure(int? errorCode) => answer.TrySetResult(new(false, null, null, null, errorCode));
    }

    [AtStart]
    static void Reset() => LastResult = UNAVAILABLE_AGE_SIGNALS;
}
