using System.Text.Json;

/// <summary>The baked data of a flag chase course. Positions are in world space.</summary>
/// <param name="Starts">One start position for each rider.</param>
/// <param name="Line">The guide line on the ground.</param>
/// <param name="WanderTime">The time limit for the whole course in seconds.</param>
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

/// <param name="Distance">Distance along the line in metres.</param>
/// <param name="LeftGround">The ground below the left pole, in metres above the middle of the post; on a slope the two differ.</param>
readonly record struct FlagPost(CoursePose Pose, float Distance, float LeftGround, float RightGround);

/// <summary>The section between two checkpoints.</summary>
/// <param name="Ways">Alternative paths; all have the same start and end.</param>
/// <param name="IsInverted">The paths were made for a course in the opposite direction and must be reversed.</param>
readonly record struct FlagStretch(Vector3[][] Ways, bool IsInverted);
