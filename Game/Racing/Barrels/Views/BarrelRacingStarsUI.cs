using Quorvik.UI;

/// <summary>Shows the stars of the best run.</summary>
sealed class BarrelRacingStarsUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required StarGroupUI Stars { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (course.Definition.Best() != null) Stars.Show(BarrelRacingManager.BestStarIncrements(course.Definition), animate: false);
    }
}
