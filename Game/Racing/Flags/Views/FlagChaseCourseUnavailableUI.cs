using Quorvik.UI;

/// <summary>Shows why a course isn't available.</summary>
sealed class FlagChaseCourseUnavailableUI : Component, IInformationView<FlagChaseManager.CourseData>
{
    public required IReadOnlyDictionary<FlagChaseManager.FlagChaseUnavailableReason, SceneObject> UnavailableCallouts { get; init; }

    public void Show(FlagChaseManager.CourseData course)
    {
        foreach (var (reason, callout) in UnavailableCallouts)
            callout.Active = FlagChaseManager.Instance.IsCourseUnavailableForReason(course, reason);
    }
}
