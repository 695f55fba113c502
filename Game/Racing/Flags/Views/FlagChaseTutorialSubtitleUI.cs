using Quorvik.UI;

/// <summary>Shows the number of a tutorial race; hidden when the tutorials are complete.</summary>
sealed class FlagChaseTutorialSubtitleUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    const int Lessons = 3;

    public required LocaliseSmartText SubTitle { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        Owner.Active = !FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        SubTitle.UpdateParameters(FlagChaseManager.GetFTUECourseIndex(course.Race.RaceID) + 1, Lessons);
    }
}
