/// <summary>What runs are worth, in star increments of which five make a star.</summary>
sealed partial class TimeTrialManager
{
    /// <summary>Of the run that ended last.</summary>
    public int PrevAttemptStarsEarned { get; private set; }

    /// <param name="completion">Gates passed, of all gates: who doesn't arrive gets a little for the way.</param>
    /// <param name="secondsRemaining">On the clock at the finish.</param>
    /// <param name="trial">The current one when there is none.</param>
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

    /// <summary>Half of all stars for the target time; as much slower as that is than the perfect time, and there is hardly one.</summary>
    public int GetStarScoreForTargetTime(float seconds, TimeTrialDef? trial = null)
    {
        trial ??= CurrentTrialDef;
        float slowest = 2 * trial.TargetTime - trial.PerfectTime;
        float share = Math.Clamp(1 - (seconds - trial.PerfectTime) / (slowest - trial.PerfectTime), 0, 1);
        return Math.Clamp((int)MathF.Floor(share * MAX_STAR_SCORE), MIN_STAR_SCORE, MAX_STAR_SCORE);
    }

    /// <summary>What the player's best run is worth; 0 without one.</summary>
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

    /// <summary>The player has ridden it.</summary>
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
