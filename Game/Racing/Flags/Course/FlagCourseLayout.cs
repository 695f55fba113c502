using System.Text.Json;

/// <summary>All that makes the course of a flag chase, as the baker worked it out. Places are in the valley.</summary>
/// <param name="Starts">One for each rider.</param>
/// <param name="Line">The way that is drawn on the ground.</param>
/// <param name="WanderTime">Seconds for the whole way.</param>
sealed record FlagCourseLayout(
    CoursePose[] Starts,
    FlagPost[] Posts,
    FlagStretch[] Stretches,
    ProgressPoint[] Line,
    float WanderTime,
    CourseStage Results)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    public static FlagCourseLayout Read(string text) => JsonSerializer.Deserialize<FlagCourseLayout>(text, s_json)!;
    public string Write() => JsonSerializer.Serialize(this, s_json);
}

/// <param name="Distance">Metres along the line.</param>
readonly record struct FlagPost(CoursePose Pose, float Distance);

/// <summary>From one post to the next.</summary>
/// <param name="Ways">All lead from its first place to its last.</param>
/// <param name="IsInverted">The ways lead back: they were laid for the course that goes the other way.</param>
readonly record struct FlagStretch(Vector3[][] Ways, bool IsInverted);
