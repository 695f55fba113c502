using Quorvik.UI;

/// <summary>Shows the name of a course as a title.</summary>
sealed class BarrelRacingTitleUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required ASmartText TitleText { get; init; }

    public void Show(BarrelRacingManager.CourseData course) =>
        TitleText.Text = HxStringHelpers.GetBarrelRaceName(course.Definition.BarrelRacingID, translated: true);
}
