using Quorvik.Assets;

/// <summary>Where the courses of flag chases are found. All ranks of a race share its ground.</summary>
static class RaceCourseDatabase
{
    public const string Bundle = "flag_chase_courses";

    /// <summary>What belongs to one course: posts, starts and ways; and how it looks from above.</summary>
    public sealed class RaceCourseData(string id)
    {
        public PrefabResourceField RaceCourse { get; } = new(Bundle, $"Flag course/{id}");
        public SpriteResourceField TrackImage { get; } = new(Bundle, FlagCourseBuilder.PictureOf(id));
    }

    /// <summary>Null for a race that has no course.</summary>
    public static RaceCourseData? GetRaceCourseData(string id) =>
        BalancingManager.Get<FlagChaseTable>().Rows.FirstOrDefault(race => race.RaceID == id) is not { } race ? null
            : new(race.CourseID.Length > 0 ? race.CourseID : id);
    public static PrefabResourceField? GetRaceCoursePrefab(string id) => GetRaceCourseData(id)?.RaceCourse;
    public static SpriteResourceField? GetCourseImage(string id) => GetRaceCourseData(id)?.TrackImage;
}
