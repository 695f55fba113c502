using Quorvik.UI;

/// <summary>Shows the name of a course.</summary>
sealed class BarrelRacingCourseNameUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required ASmartText Text { get; init; }

    public void Show(BarrelRacingManager.CourseData course) =>
        Text.Text = HxStringHelpers.GetBarrelRaceName(course.Definition.BarrelRacingID, translated: true);
}
