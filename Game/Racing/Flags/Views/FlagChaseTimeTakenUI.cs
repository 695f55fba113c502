using Quorvik.UI;

/// <summary>Shows the time of the best run.</summary>
sealed class FlagChaseTimeTakenUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required ASmartText TimeTaken { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (course.Race.Best() is { } best) TimeTaken.Text = TimeUtils.GetTimeTrialFormattedString(best.TimeTakenMsec / 1000f);
    }
}
