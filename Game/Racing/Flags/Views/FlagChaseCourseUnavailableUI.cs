using Quorvik.UI;

/// <summary>Says why a course can't be ridden.</summary>
sealed class FlagChaseCourseUnavailableUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required IReadOnlyDictionary<FlagChaseManager.FlagChaseUnavailableReason, SceneObject> UnavailableCallouts { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        foreach (var (reason, callout) in UnavailableCallouts)
            callout.Active = FlagChaseManager.Instance.IsCourseUnavailableForReason(course, reason);
    }
}
