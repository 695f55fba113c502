using Quorvik.UI;

/// <summary>Shows the time limit of a course.</summary>
sealed class BarrelRaceMaxTimeUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required LocaliseSmartText Text { get; init; }
    /// <summary>When true, the caller sets the time instead.</summary>
    public bool ShowCustomValue { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (!ShowCustomValue) Show(course.Definition.TargetTime);
    }

    public void Show(float seconds) => Text.SetText(TimeUtils.GetBarrelRacingMaxTimeFormattedString(seconds));
}
