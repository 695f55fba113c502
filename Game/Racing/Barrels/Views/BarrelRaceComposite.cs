using Quorvik.UI;

/// <summary>Hands a course to all views below.</summary>
sealed class BarrelRaceComposite : AInformationComposite<BarrelRacingManager.CourseData>;
