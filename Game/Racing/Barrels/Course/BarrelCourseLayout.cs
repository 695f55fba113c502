using System.Text.Json;

/// <summary>The baked data of a barrel course.</summary>
/// <param name="Fence">The corners of the fence around the lessons, in the order of <c>Plan.ArenaFence</c>; empty for other courses.</param>
sealed record BarrelCourseLayout(
    CoursePose SpawnPosition,
    CoursePose StartingLine,
    CoursePose FinishLine,
    BarrelData[] BarrelDataList,
    ProgressPoint[] Line,
    CourseStage Results,
    CourseThing[] Surroundings,
    Vector2[] Fence)
{
    static readonly JsonSerializerOptions s_json = new() { IncludeFields = true };

    public static BarrelCourseLayout Read(string text) => JsonSerializer.Deserialize<BarrelCourseLayout>(text, s_json)!;

    /// <summary>Whether the horse stands outside the fence by more than half its length.</summary>
    public bool IsOutsideFence(Vector3 horse)
    {
        const float clear = 1.2f;
        for (int i = 0; i < Fence.Length; i++)
        {
            Vector2 from = Fence[i], side = Vector2.Normalize(Fence[(i + 1) % Fence.Length] - from),
                to = new Vector2(horse.X, horse.Z) - from;
            if (side.X * to.Y - side.Y * to.X < -clear) return true;
        }
        return false;
    }

    public string Write() => JsonSerializer.Serialize(this, s_json);
}
