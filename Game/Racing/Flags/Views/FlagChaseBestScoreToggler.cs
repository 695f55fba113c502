using Quorvik.UI;

/// <summary>Only visible for courses that the player has ridden.</summary>
sealed class FlagChaseBestScoreToggler : Component, IInformationView<FlagChaseManager.CourseData>
{
    public void Show(FlagChaseManager.CourseData course) => Owner.Active = course.Race.Best() != null;
}
