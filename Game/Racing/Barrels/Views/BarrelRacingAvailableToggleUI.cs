using Quorvik.UI;

/// <summary>Shows an object only for available courses, or only for others. This game doesn't use it.</summary>
sealed class BarrelRacingAvailableToggleUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool EnableIfAvailable { get; init; } = true;

    public void Show(BarrelRacingManager.CourseData course) =>
        ObjectToToggle.Active = BarrelRacingManager.Instance.IsCourseAvailable(course.Definition, out _) == EnableIfAvailable;
}
