using Quorvik.UI;

/// <summary>Shows the time that a trial asks for, or any other.</summary>
sealed class TimeTrialTargetTimeUI : Component, IInformationView<TimeTrialDef>
{
    public required ASmartText Text { get; init; }
    /// <summary>Another time is shown by hand.</summary>
    public bool ShowCustomValue { get; init; }

    public void Show(TimeTrialDef trial)
    {
        if (!ShowCustomValue) Show(trial.TargetTime);
    }

    public void Show(float seconds) => Text.Text = TimeUtils.GetTimeTrialFormattedString(seconds);
}
