using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Finds the courses of barrel races. Races of different difficulty share a course.</summary>
sealed class BarrelRacesDatabase
{
    public const string Bundle = "barrel_race_courses";

    /// <summary>Returns null and logs an error for an unknown race.</summary>
    public BarrelRacePrefabResourceFields? GetBarrelRace(string id)
    {
        if (BalancingManager.Get<BarrelRacesTable>().TryGet(id, out var race)) return new(race.CourseID);
        Log.Error(LogID.BARREL_RACING, "Couldn't find Barrel Race with ID {0}", id);
        return null;
    }

    public SpriteResourceField? GetCourseImage(string id) => GetBarrelRace(id)?.TrackImage;
}

/// <summary>The assets of a course.</summary>
sealed class BarrelRacePrefabResourceFields(string course)
{
    /// <summary>The barrels, the gates and the guide line.</summary>
    public PrefabResourceField CoursePrefabField { get; } = new(BarrelRacesDatabase.Bundle, $"Barrel course/{course}");
    /// <summary>The props around the course.</summary>
    public PrefabResourceField SharedLocationPrefab { get; } = new(BarrelRacesDatabase.Bundle, $"Barrel surroundings/{course}");
    /// <summary>The course as seen from above.</summary>
    public SpriteResourceField TrackImage { get; } = new(BarrelRacesDatabase.Bundle, BarrelCourseBuilder.PictureOf(course));
}
