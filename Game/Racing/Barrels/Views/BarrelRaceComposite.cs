using Quorvik.UI;

/// <summary>Passes a course to all views below it.</summary>
sealed class BarrelRaceComposite : AInformationComposite<BarrelRacingManager.CourseData>;
