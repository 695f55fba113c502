/// <summary>The area that is kept free for a course: a circle, or a strip along a line.</summary>
sealed record CourseGround(string Id, CourseKind Kind, string Location, Vector3 Centre, float Radius, Vector3[] Line);
