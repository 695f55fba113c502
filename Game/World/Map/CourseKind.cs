/// <summary>The types of courses.</summary>
enum CourseKind { Barrels, FlagChase, TimeTrial }
