/// <summary>Computes scores in fifths of stars.</summary>
sealed partial class TimeTrialManager
{
    /// <summary>The score of the last run.</summary>
    public int PrevAttemptStarsEarned { get; private set; }

    /// <param name="completion">The share of passed gates; incomplete runs get a small score for it.</param>
    /// <param name="secondsRemaining">The remaining time at the finish.</param>
    /// <param name="trial">When null, the current trial.</param>
    public int GetStarScoreForCountdownMode(float completion, float secondsRemaining, TimeTrialDef? trial = null)
    {
        trial ??= CurrentTrialDef;
        if (completion < 1)
        {
            float way = Math.Clamp(MathF.Min(completion, Settings.TimeTrialMaxLossPercent) / Settings.TimeTrialMaxLossPercent, 0, 1);
            return (int)MathF.Floor(1 + way * (Settings.TimeTrialMaxLossStars - 1));
        }
        if (secondsRemaining < trial.CountdownMinTimeRemaining) return TARGET_TIME_STAR_SCORE;
        float range = trial.CountdownMaxTimeRemaining - trial.CountdownMinTimeRemaining;
        float spared = Math.Clamp((secondsRemaining - trial.CountdownMinTimeRemaining) / range, 0, 1);
        return (int)MathF.Floor(TARGET_TIME_STAR_SCORE + spared * BONUS_STAR_SCORE);
    }

    /// <summary>
    /// The target time earns half of all stars. A time that exceeds it by as much as it exceeds the perfect time earns the minimum.
    /// </summary>
    public int GetStarScoreForTargetTime(float seconds, TimeTrialDef? trial = null)
    {
        trial ??= CurrentTrialDef;
        float slowest = 2 * trial.TargetTime - trial.PerfectTime;
        float share = Math.Clamp(1 - (seconds - trial.PerfectTime) / (slowest - trial.PerfectTime), 0, 1);
        return Math.Clamp((int)MathF.Floor(share * MAX_STAR_SCORE), MIN_STAR_SCORE, MAX_STAR_SCORE);
    }

    /// <summary>The score of the player's best run; 0 when there is none.</summary>
    public int GetStarScoreForSavedTrial(TimeTrialTypes type, TimeTrialDef trial)
    {
        var best = Model.GetTimeTrial(trial.TimeTrialID);
        return type switch
        {
            TimeTrialTypes.Countdown when best.CountDownResultsModel is { HasAttempted: true } run =>
                GetStarScoreForCountdownMode(run.PercentageCompleted, run.TimeRemaining, trial),
            TimeTrialTypes.TargetTime when best.TargetTimeModel is { HasBestTime: true } run =>
                GetStarScoreForTargetTime(run.BestTime, trial),
            _ => 0,
        };
    }

    /// <summary>Whether the player has ridden the trial.</summary>
    public static bool HasResult(TimeTrialTypes type, TimeTrialDef trial) => type switch
    {
        TimeTrialTypes.Countdown => Model.GetTimeTrial(trial.TimeTrialID).CountDownResultsModel.HasAttempted,
        TimeTrialTypes.TargetTime => Model.GetTimeTrial(trial.TimeTrialID).TargetTimeModel.HasBestTime,
        _ => false,
    };

    /// <summary>The share of the trial's reward.</summary>
    public static float GetRewardMultiplierForStarIncrements(int increments) => (float)increments / MAX_STAR_SCORE;
    public static float GetRewardMultiplierForTargetTime() => GetRewardMultiplierForStarIncrements(TARGET_TIME_STAR_SCORE);
}
