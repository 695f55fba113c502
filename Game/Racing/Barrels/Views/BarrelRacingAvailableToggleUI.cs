using Quorvik.UI;

/// <summary>Shows a thing for courses that can be ridden, or for those that can't.</summary>
sealed class BarrelRacingAvailableToggleUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool EnableIfAvailable { get; init; } = true;

    public void Show(BarrelRacingManager.CourseData course) =>
        ObjectToToggle.Active = BarrelRacingManager.Instance.IsCourseAvailable(course.Definition, out _) == EnableIfAvailable;
}
