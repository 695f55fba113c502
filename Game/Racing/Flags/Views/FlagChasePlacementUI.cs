using Quorvik.UI;

/// <summary>Tells the best place that the player has had on a course.</summary>
sealed class FlagChasePlacementUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required LocaliseSmartText Placement { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (course.Race.Best() is { } best) Placement.SetText(Words.Of(Utils.GetPlacementString(best.Placement), best.Placement));
    }
}
