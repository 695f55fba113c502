using Quorvik.UI;

/// <summary>Names a course; the story has names of its own.</summary>
sealed class FlagChaseTitleUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required ASmartText TitleText { get; init; }

    public void Show(FlagChaseManager.CourseData course) => TitleText.Text = string.IsNullOrEmpty(course.NameOverride)
        ? HxStringHelpers.GetFlagChaseName(course.Race.RaceID, translated: true) : Words.Of(course.NameOverride).ToString();
}
