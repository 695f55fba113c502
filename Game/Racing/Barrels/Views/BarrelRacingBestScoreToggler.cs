using Quorvik.UI;

/// <summary>Only visible for courses that the player has ridden.</summary>
sealed class BarrelRacingBestScoreToggler : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public void Show(BarrelRacingManager.CourseData course) => Owner.Active = course.Definition.Best() != null;
}
