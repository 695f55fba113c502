using System.Text.Json;

/// <summary>The baked data of a barrel course.</summary>
sealed record BarrelCourseLayout(
    CoursePose SpawnPosition,
    CoursePose StartingLine,
    CoursePose FinishLine,
    BarrelData[] BarrelDataList,
    ProgressPoint[] Line,
    CourseStage Results,
    CourseThing[] Surroundings)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    public static BarrelCourseLayout Read(string text) => JsonSerializer.Deserialize<BarrelCourseLayout>(text, s_json)!;

    public string Write() => JsonSerializer.Serialize(this, s_json);
}
