using Quorvik.Assets;
using Quorvik.Core.Logging;

/// <summary>Where the courses of barrel races are found. Races of all ranks share the grounds.</summary>
sealed class BarrelRacesDatabase
{
    public const string Bundle = "barrel_race_courses";

    /// <summary>Null for a race that has no course.</summary>
    public BarrelRacePrefabResourceFields? GetBarrelRace(string id)
    {
        if (BalancingManager.Get<BarrelRacesTable>().TryGet(id, out var race)) return new(race.CourseID);
        Log.Error(LogID.BARREL_RACING, "Couldn't find Barrel Race with ID {0}", id);
        return null;
    }

    public SpriteResourceField? GetCourseImage(string id) => GetBarrelRace(id)?.TrackImage;
}

/// <summary>What belongs to one course.</summary>
sealed class BarrelRacePrefabResourceFields(string course)
{
    /// <summary>Barrels, gates and the line between them.</summary>
    public PrefabResourceField CoursePrefabField { get; } = new(BarrelRacesDatabase.Bundle, $"Barrel course/{course}");
    /// <summary>What stands around them.</summary>
    public PrefabResourceField SharedLocationPrefab { get; } = new(BarrelRacesDatabase.Bundle, $"Barrel surroundings/{course}");
    /// <summary>The course from above.</summary>
    public SpriteResourceField TrackImage { get; } = new(BarrelRacesDatabase.Bundle, BarrelCourseBuilder.PictureOf(course));
}
