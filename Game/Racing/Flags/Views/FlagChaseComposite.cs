using Quorvik.UI;

/// <summary>Hands a course to all views below.</summary>
sealed class FlagChaseComposite : AInformationComposite<FlagChaseManager.CourseData>;
