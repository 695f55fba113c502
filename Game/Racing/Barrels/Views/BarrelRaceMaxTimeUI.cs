using Quorvik.UI;

/// <summary>Tells the time within which barrels count.</summary>
sealed class BarrelRaceMaxTimeUI : Component, IInformationView<BarrelRacingManager.CourseData>
{
    public required LocaliseSmartText Text { get; init; }
    /// <summary>Another time is shown by hand.</summary>
    public bool ShowCustomValue { get; init; }

    public void Show(BarrelRacingManager.CourseData course)
    {
        if (!ShowCustomValue) Show(course.Definition.TargetTime);
    }

    public void Show(float seconds) => Text.SetText(TimeUtils.GetBarrelRacingMaxTimeFormattedString(seconds));
}
