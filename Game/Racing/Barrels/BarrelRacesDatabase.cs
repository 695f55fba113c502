using Quorvik.Assets;

/// <summary>Where the courses of barrel races are found. Races of all ranks share the grounds.</summary>
sealed class BarrelRacesDatabase
{
    public const string Bundle = "barrel_race_courses";

    /// <summary>Null for a race that has no course.</summary>
    public BarrelRacePrefabResourceFields? GetBarrelRace(string id) => null;
    public SpriteResourceField? GetCourseImage(string id) => GetBarrelRace(id)?.TrackImage;
}

/// <param name="CoursePrefabField">Barrels, gates and the line between them.</param>
/// <param name="SharedLocationPrefab">What stands around them.</param>
/// <param name="TrackImage">The course from above.</param>
sealed record BarrelRacePrefabResourceFields(
    PrefabResourceField CoursePrefabField,
    PrefabResourceField? SharedLocationPrefab,
    SpriteResourceField TrackImage);
