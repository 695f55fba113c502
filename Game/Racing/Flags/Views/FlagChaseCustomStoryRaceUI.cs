using Quorvik.UI;

/// <summary>Marks a race of the story.</summary>
sealed class FlagChaseCustomStoryRaceUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    /// <summary>Null for this object.</summary>
    public SceneObject? TargetObjectOverride { get; init; }
    /// <summary>What other races have instead.</summary>
    public IReadOnlyList<SceneObject> NonCustomUI { get; init; } = [];

    public void Show(FlagChaseManager.CourseData course)
    {
        (TargetObjectOverride ?? Owner).Active = course.IsCustomRace;
        foreach (var other in NonCustomUI) other.Active = !course.IsCustomRace;
    }
}
