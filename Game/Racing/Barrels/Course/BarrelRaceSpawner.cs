using Quorvik.Core.Logging;

/// <summary>Creates barrel courses in the valley, one at a time.</summary>
sealed class BarrelRaceSpawner : Component
{
    BarrelRace? m_spawnedRace;
    SceneObject? m_spawnedLocation;

    /// <summary>Returns null when the course doesn't exist.</summary>
    /// <param name="parent">The course is destroyed together with this object.</param>
    public async Task<BarrelRace?> LoadAssetBundleCourse(string raceID, Transform parent)
    {
        if (BarrelRacingManager.Instance.BarrelRacesDatabase.GetBarrelRace(raceID) is not { } race)
        {
            Log.Error(LogID.BARREL_RACING, "Barrel Race entry not found: {0}", raceID);
            return null;
        }
        m_spawnedRace?.Owner.Destroy();
        m_spawnedRace = (await Spawn(race.CoursePrefabField, parent))?.Get<BarrelRace>();
        m_spawnedLocation?.Destroy();
        m_spawnedLocation = race.SharedLocationPrefab == null ? null : await Spawn(race.SharedLocationPrefab, parent);
        return m_spawnedRace;
    }

    static async Task<SceneObject?> Spawn(Quorvik.Assets.PrefabResourceField field, Transform parent)
    {
        await field.Load();
        try { return field.Resource?.Spawn(parent); }
        finally { field.Unload(); }
    }
}
