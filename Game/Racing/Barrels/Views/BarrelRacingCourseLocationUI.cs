using Quorvik.UI;

/// <summary>Shows the place of a course.</summary>
sealed class BarrelRacingCourseLocationUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required LocaliseSmartText LocationText { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (BalancingManager.Get<LocationDefTable>().TryGet(course.Definition.UnlockLocationID, out var location))
            LocationText.UpdateParameters(Words.Of(location.LocalisationKey));
    }
}
