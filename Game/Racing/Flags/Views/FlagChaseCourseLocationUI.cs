using Quorvik.UI;

/// <summary>Names the location of a course; lessons are all at home.</summary>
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
