using System.Text.Json;

/// <summary>The baked data of a time trial course.</summary>
/// <param name="Jumps">Fences across the route.</param>
/// <param name="SpeedBoost">Bonus objects beside the route, like those for the timer.</param>
sealed record TrialCourseLayout(
    Vector3[] Knots, TrialGate[] Gates, ProgressPoint[] Line, CourseStage Results, CourseThing[] Jumps, Vector3 SpeedBoost,
    Vector3 FreezeTimer, bool HasLamps)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    public static TrialCourseLayout Read(string text) => JsonSerializer.Deserialize<TrialCourseLayout>(text, s_json)!;
    public string Write() => JsonSerializer.Serialize(this, s_json);
}

/// <summary>
/// The position of a gate, and the width of the areas on both sides in metres. A horse that touches these areas may have missed the gate.
/// </summary>
readonly record struct TrialGate(CoursePose Pose, float Left, float Right);
