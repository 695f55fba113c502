using Quorvik.UI;

/// <summary>Shows the player's best place on a course.</summary>
sealed class FlagChasePlacementUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required LocaliseSmartText Placement { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (course.Race.Best() is { } best) Placement.SetText(Words.Of(Utils.GetPlacementString(best.Placement), best.Placement));
    }
}
