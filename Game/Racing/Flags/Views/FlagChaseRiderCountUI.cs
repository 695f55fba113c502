using Quorvik.UI;

/// <summary>Shows the number of riders.</summary>
sealed class FlagChaseRiderCountUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required LocaliseSmartText PlayerCountText { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        Owner.Active = FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        PlayerCountText.UpdateParameters(course.Race.CompetitorCount);
    }
}
