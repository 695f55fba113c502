using Quorvik.UI;

/// <summary>Passes a course to all views below it.</summary>
sealed class FlagChaseComposite : AInformationComposite<FlagChaseManager.CourseData>;
