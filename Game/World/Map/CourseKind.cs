/// <summary>What is ridden on a course.</summary>
enum CourseKind { Barrels, FlagChase, TimeTrial }
