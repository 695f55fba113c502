using Quorvik.UI;

/// <summary>Shows the time of the best run.</summary>
sealed class BarrelRacingTimeTakenUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required ASmartText TimeTaken { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (course.Definition.Best() is { } best) TimeTaken.Text = TimeUtils.GetTimeTrialFormattedString(best.TimeTakenMsec / 1000f);
    }
}
