using Quorvik.UI;

/// <summary>Shows how many stars unlock a course.</summary>
sealed class FlagChaseCourseStarsRequiredUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required LocaliseSmartText StarsText { get; init; }

    public void Show(FlagChaseManager.CourseData course) => StarsText.UpdateParameters(course.Race.StarsToUnlock);
}
