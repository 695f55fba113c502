/// <summary>Ground that is kept free for a course: its middle and radius, or the line it follows.</summary>
sealed record CourseGround(string Id, CourseKind Kind, string Location, Vector3 Centre, float Radius, Vector3[] Line);
