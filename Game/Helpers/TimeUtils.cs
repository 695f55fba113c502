using Quorvik.Localisation;

/// <summary>Computes remaining times and formats race times.</summary>
static class TimeUtils
{
    /// <param name="clamp">Returns 0 for a time that has passed; otherwise a negative value.</param>
    public static int TimerSecondsRemaining(long timestamp, bool clamp)
    {
        long seconds = timestamp - HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();
        return (int)Math.Clamp(seconds, clamp ? 0 : int.MinValue, int.MaxValue);
    }

    /// <summary>Minutes and seconds, with the thousandths in a smaller font.</summary>
    public static string GetTimeTrialFormattedString(float seconds)
    {
        var (whole, thousandths) = Split(MathF.Max(seconds, 0));
        return Whole(whole) + Part(thousandths);
    }

    internal static string Whole(int seconds) =>
        $"<img=Timer/> {seconds / 60:00}:{seconds % 60:00}{LocalisationManager.Instance.CurrentLanguageDetails.NumberDecimalSeparator}";

    internal static string Part(int thousandths) => $"<s=0.65>{thousandths:000}</s>";

    public static LocalisedValue GetTimeTrialFasterGateTimeFormattedString(float seconds) => Exact("time_trial.faster_gate", seconds);
    public static LocalisedValue GetTimeTrialTimeGainedFormattedString(float seconds) => Words.Of("time_trial.time_gained", (int)seconds);
    public static LocalisedValue GetBarrelRacingPenaltyTimeFormattedString(float seconds) => GetTimeTrialTimeGainedFormattedString(seconds);
    public static LocalisedValue GetBarrelRacingMaxTimeFormattedString(float seconds) => Exact("barrel_racing.max_time", seconds);

    static LocalisedValue Exact(string key, float seconds)
    {
        var (whole, thousandths) = Split(seconds);
        return Words.Of(key, whole, thousandths);
    }

    internal static (int Whole, int Thousandths) Split(float seconds) => ((int)seconds, (int)(seconds * 1000) % 1000);
}
