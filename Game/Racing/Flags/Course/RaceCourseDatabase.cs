using Quorvik.Assets;

/// <summary>Finds the courses of flag chases. Races of different difficulty share a course.</summary>
static class RaceCourseDatabase
{
    public const string Bundle = "flag_chase_courses";

    /// <summary>The assets of a course, and its picture from above.</summary>
    public sealed class RaceCourseData(string id)
    {
        public PrefabResourceField RaceCourse { get; } = new(Bundle, $"Flag course/{id}");
        public SpriteResourceField TrackImage { get; } = new(Bundle, FlagCourseBuilder.PictureOf(id));
    }

    /// <summary>Returns null for an unknown race.</summary>
    public static RaceCourseData? GetRaceCourseData(string id) =>
        BalancingManager.Get<FlagChaseTable>().Rows.FirstOrDefault(race => race.RaceID == id) is not { } race ? null
            : new(race.CourseID.Length > 0 ? race.CourseID : id);
    public static PrefabResourceField? GetRaceCoursePrefab(string id) => GetRaceCourseData(id)?.RaceCourse;
    public static SpriteResourceField? GetCourseImage(string id) => GetRaceCourseData(id)?.TrackImage;
}
