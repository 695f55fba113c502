/// <summary>Will be the ground of a flag chase: a way from flag to flag.</summary>
sealed class FlagChaseCourse : Component
{
    public List<RacingCourseSegment> Segments { get; } = [];
}

/// <summary>One stretch of a course.</summary>
sealed record RacingCourseSegment(Vector3 Start, Vector3 End);

/// <summary>One of several ways over a stretch.</summary>
sealed record RacingAiPath(IReadOnlyList<PathSegment> PathSegments);

sealed record PathSegment(Vector3[] Path);
