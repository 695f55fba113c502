using Quorvik.UI;

/// <summary>Shows the name of a course; races of the story can have another one.</summary>
sealed class FlagChaseTitleUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required ASmartText TitleText { get; init; }

    public void Show(FlagChaseManager.CourseData course) => TitleText.Text = string.IsNullOrEmpty(course.NameOverride)
        ? HxStringHelpers.GetFlagChaseName(course.Race.RaceID, translated: true) : Words.Of(course.NameOverride).ToString();
}
