using Quorvik.UI;
using static BarrelRacingManager;

/// <summary>Says why a course can't be ridden.</summary>
sealed class BarrelRacingCourseUnavailableUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required IReadOnlyDictionary<BarrelRaceUnavailableReason, SceneObject> UnavailableCallouts { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        foreach (var (reason, callout) in UnavailableCallouts)
            callout.Active = BarrelRacingManager.Instance.IsCourseUnavailableForReason(course.Definition, reason);
    }
}
