using Quorvik.UI;

/// <summary>
/// Shows the time of the best run: the remaining time, or the elapsed time for a target time. It is 0 without a complete run.
/// </summary>
sealed class TimeTrialBestTimeUI : Component, IInformationView<TimeTrialDef>
{
    public required ASmartText Text { get; init; }

    public void Show(TimeTrialDef trial) => Text.Text = TimeUtils.GetTimeTrialFormattedString(BestTime(trial));

    static float BestTime(TimeTrialDef trial)
    {
        var best = GameState.Instance.TimeTrialsModel.GetTimeTrial(trial.TimeTrialID);
        return TimeTrialManager.Instance.CurrentTrialType switch
        {
            TimeTrialManager.TimeTrialTypes.Countdown when best.CountDownResultsModel.PercentageCompleted > 0.999f =>
                best.CountDownResultsModel.TimeRemaining,
            TimeTrialManager.TimeTrialTypes.TargetTime when best.TargetTimeModel.HasBestTime => best.TargetTimeModel.BestTime,
            _ => 0,
        };
    }
}
