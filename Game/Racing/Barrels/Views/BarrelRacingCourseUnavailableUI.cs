using Quorvik.UI;
using static BarrelRacingManager;

/// <summary>Shows why a course isn't available.</summary>
sealed class BarrelRacingCourseUnavailableUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required IReadOnlyDictionary<BarrelRaceUnavailableReason, SceneObject> UnavailableCallouts { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        foreach (var (reason, callout) in UnavailableCallouts)
            callout.Active = BarrelRacingManager.Instance.IsCourseUnavailableForReason(course.Definition, reason);
    }
}
