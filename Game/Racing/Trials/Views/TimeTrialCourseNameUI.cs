using Quorvik.UI;

/// <summary>Shows the name of a trial.</summary>
sealed class TimeTrialCourseNameUI : Component, IInformationView<TimeTrialDef>
{
    public required ASmartText Text { get; init; }

    public void Show(TimeTrialDef trial) => Text.Text = HxStringHelpers.GetTimeTrialName(trial.TimeTrialID, translated: true);
}
