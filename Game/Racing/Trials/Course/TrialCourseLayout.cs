using System.Text.Json;

/// <summary>All that makes a course of gates, as the baker worked it out.</summary>
/// <param name="Jumps">Fences across the way.</param>
/// <param name="SpeedBoost">Beside the way, like the timer's.</param>
sealed record TrialCourseLayout(
    Vector3[] Knots, TrialGate[] Gates, ProgressPoint[] Line, CourseStage Results, CourseThing[] Jumps, Vector3 SpeedBoost,
    Vector3 FreezeTimer, bool HasLamps)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    public static TrialCourseLayout Read(string text) => JsonSerializer.Deserialize<TrialCourseLayout>(text, s_json)!;
    public string Write() => JsonSerializer.Serialize(this, s_json);
}

/// <summary>Where a gate stands, and how many metres to its left and right belong to it: who rides there has missed it.</summary>
readonly record struct TrialGate(CoursePose Pose, float Left, float Right);
