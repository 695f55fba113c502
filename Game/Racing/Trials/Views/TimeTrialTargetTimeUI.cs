using Quorvik.UI;

/// <summary>Shows the target time of a trial, or another time.</summary>
sealed class TimeTrialTargetTimeUI : Component, IInformationView<TimeTrialDef>
{
    public required ASmartText Text { get; init; }
    /// <summary>When true, the caller sets the time instead.</summary>
    public bool ShowCustomValue { get; init; }

    public void Show(TimeTrialDef trial)
    {
        if (!ShowCustomValue) Show(trial.TargetTime);
    }

    public void Show(float seconds) => Text.Text = TimeUtils.GetTimeTrialFormattedString(seconds);
}
