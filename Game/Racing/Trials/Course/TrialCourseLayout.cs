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
/// The position of a gate, and how far from its middle a horse that passes on the left or right has missed the gate, in metres.
/// </summary>
readonly record struct TrialGate(CoursePose Pose, float Left, float Right);
