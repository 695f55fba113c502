using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Keeps lists of the places at which the player, wild horses and animals can appear.</summary>
sealed class SpawnPointManager : SceneSingleton<SpawnPointManager>, ISingletonInitialiser
{
    readonly List<PlayerSpawnPoint> m_playerSpawnPoints = [];
    readonly List<FastTravelPoint> m_fastTravelPoints = [];
    readonly List<HorseSpawnZone> m_horseSpawnPoints = [];
    readonly List<AnimalSpawnPoint> m_animalSpawnPoints = [];

    /// <summary>Where the next ride begins; null if that place no longer exists.</summary>
    public PlayerSpawnPoint? AssignedSpawnPoint { get => field ? field : null; private set; }
    public IReadOnlyList<FastTravelPoint> FastTravelPoints => m_fastTravelPoints;
    public IReadOnlyList<HorseSpawnZone> HorseSpawnPoints => m_horseSpawnPoints;
    public IReadOnlyList<AnimalSpawnPoint> AnimalSpawnPoints => m_animalSpawnPoints;

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise SpawnPointManager finished");
        return Task.FromResult(true);
    }

    public void RegisterPlayerSpawnPoint(PlayerSpawnPoint spawnPoint)
    {
        m_playerSpawnPoints.Add(spawnPoint);
        if (spawnPoint.IsStartingSpawnPoint && AssignedSpawnPoint == null) AssignedSpawnPoint = spawnPoint;
    }

    public void DeregisterPlayerSpawnPoint(PlayerSpawnPoint spawnPoint) => m_playerSpawnPoints.Remove(spawnPoint);
    public void RegisterFastTravelPoint(FastTravelPoint point) => m_fastTravelPoints.Add(point);
    public void DeregisterFastTravelPoint(FastTravelPoint point) => m_fastTravelPoints.Remove(point);
    public void RegisterHorseSpawnPoint(HorseSpawnZone zone) => m_horseSpawnPoints.Add(zone);
    public void DeregisterHorseSpawnPoint(HorseSpawnZone zone) => m_horseSpawnPoints.Remove(zone);
    public void RegisterAnimalSpawnPoint(AnimalSpawnPoint point) => m_animalSpawnPoints.Add(point);
    public void DeregisterAnimalSpawnPoint(AnimalSpawnPoint point) => m_animalSpawnPoints.Remove(point);
    public void AssignSpawnPoint(PlayerSpawnPoint spawnPoint) => AssignedSpawnPoint = spawnPoint;

    public PlayerSpawnPoint? GetPlayerSpawnPoint() =>
        HasAny(m_playerSpawnPoints, "Player Spawn") ? AssignedSpawnPoint ?? m_playerSpawnPoints[0] : null;

    /// <summary>Returns null if no region is unlocked.</summary>
    public PlayerSpawnPoint? GetNearestUnlockedPlayerSpawnPoint(Vector3 position) =>
        HasAny(m_playerSpawnPoints, "Player Spawn")
            ? Nearest(m_playerSpawnPoints, position, static point => (point.WorldPosition, point.ZoneId)) : null;

    /// <summary>Returns null if all unlocked zones are excluded.</summary>
    public HorseSpawnZone? GetNearestUnlockedHorseSpawnZone(Vector3 position, IReadOnlyCollection<HorseSpawnZone>? blackList = null) =>
        HasAny(m_horseSpawnPoints, "Horse Spawn")
            ? Nearest(m_horseSpawnPoints, position, static zone => (zone.Transform.Position, zone.ZoneId), blackList) : null;

    static bool HasAny<T>(List<T> points, string kind)
    {
        if (points.Count > 0) return true;
        Log.Error(LogID.HX_CORE, "No {0} points found", kind);
        return false;
    }

    static T? Nearest<T>(List<T> points, Vector3 position, Func<T, (Vector3 Position, ZoneId Zone)> where,
        IReadOnlyCollection<T>? blackList = null) where T : class
    {
        T? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var point in points)
        {
            var (place, zone) = where(point);
            float distance = Vector3.DistanceSquared(place, position);
            if (distance >= least || !UnlocksManager.Instance.IsLocationUnlocked(zone.ZoneMask) || blackList?.Contains(point) == true)
                continue;
            (nearest, least) = (point, distance);
        }
        return nearest;
    }
}
