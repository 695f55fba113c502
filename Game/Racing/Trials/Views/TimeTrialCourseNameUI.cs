using Quorvik.UI;

/// <summary>Names a trial.</summary>
sealed class TimeTrialCourseNameUI : Component, IInformationView<TimeTrialDef>
{
    public required ASmartText Text { get; init; }

    public void Show(TimeTrialDef trial) => Text.Text = HxStringHelpers.GetTimeTrialName(trial.TimeTrialID, translated: true);
}
