using Quorvik.UI;

/// <summary>Shows the place of a course; all tutorial races are at the ranch.</summary>
sealed class FlagChaseCourseLocationUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required LocaliseSmartText LocationText { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        Owner.Active = FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
        if (BalancingManager.Get<LocationDefTable>().TryGet(course.Race.UnlockLocationID, out var location))
            LocationText.UpdateParameters(Words.Of(location.LocalisationKey));
    }
}
