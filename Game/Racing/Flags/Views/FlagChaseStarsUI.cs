using Quorvik.UI;

/// <summary>Shows the stars of the best run.</summary>
sealed class FlagChaseStarsUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required StarGroupUI Stars { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        if (course.Race.Best() != null) Stars.Show(FlagChaseManager.BestStarIncrements(course.Race), animate: false);
    }
}
