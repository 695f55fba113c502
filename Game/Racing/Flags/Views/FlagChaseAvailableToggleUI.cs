using Quorvik.UI;

/// <summary>Shows a thing for courses that can be ridden, or for those that can't.</summary>
sealed class FlagChaseAvailableToggleUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool EnableIfAvailable { get; init; } = true;

    public void Show(FlagChaseManager.CourseData course) =>
        ObjectToToggle.Active = FlagChaseManager.Instance.IsCourseAvailable(course, out _) == EnableIfAvailable;
}
