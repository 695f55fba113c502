using Quorvik.UI;

/// <summary>Marks a race of the story.</summary>
sealed class FlagChaseCustomStoryRaceUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    /// <summary>When null, the object itself is shown and hidden.</summary>
    public SceneObject? TargetObjectOverride { get; init; }
    /// <summary>Objects that are shown for other races.</summary>
    public IReadOnlyList<SceneObject> NonCustomUI { get; init; } = [];

    public void Show(FlagChaseManager.CourseData course)
    {
        (TargetObjectOverride ?? Owner).Active = course.IsCustomRace;
        foreach (var other in NonCustomUI) other.Active = !course.IsCustomRace;
    }
}
