using Quorvik.UI;

/// <summary>Shows an object only for available courses, or only for others. This game doesn't use it.</summary>
sealed class FlagChaseAvailableToggleUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required SceneObject ObjectToToggle { get; init; }
    public bool EnableIfAvailable { get; init; } = true;

    public void Show(FlagChaseManager.CourseData course) =>
        ObjectToToggle.Active = FlagChaseManager.Instance.IsCourseAvailable(course, out _) == EnableIfAvailable;
}
