using Quorvik.UI;

/// <summary>Shows how many stars unlock a course.</summary>
sealed class BarrelRacingCourseStarsRequiredUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required LocaliseSmartText StarsText { get; init; }

    public void Show(BarrelRacingManager.CourseData course) => StarsText.UpdateParameters(course.Definition.StarsToUnlock);
}
