using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Knows the places where the player can begin or travel to.</summary>
sealed class SpawnPointManager : SceneSingleton<SpawnPointManager>, ISingletonInitialiser
{
    readonly List<PlayerSpawnPoint> m_playerSpawnPoints = [];
    readonly List<FastTravelPoint> m_fastTravelPoints = [];

    /// <summary>Where the next ride begins.</summary>
    public PlayerSpawnPoint? AssignedSpawnPoint { get; set; }
    public IReadOnlyList<FastTravelPoint> FastTravelPoints => m_fastTravelPoints;

    public Task<bool> Initialise() => Task.FromResult(true);

    public void RegisterPlayerSpawnPoint(PlayerSpawnPoint spawnPoint)
    {
        m_playerSpawnPoints.Add(spawnPoint);
        if (spawnPoint.IsStartingSpawnPoint) AssignedSpawnPoint ??= spawnPoint;
    }

    public void DeregisterPlayerSpawnPoint(PlayerSpawnPoint spawnPoint)
    {
        m_playerSpawnPoints.Remove(spawnPoint);
        if (AssignedSpawnPoint == spawnPoint) AssignedSpawnPoint = null;
    }

    public void RegisterFastTravelPoint(FastTravelPoint point) => m_fastTravelPoints.Add(point);
    public void DeregisterFastTravelPoint(FastTravelPoint point) => m_fastTravelPoints.Remove(point);

    public PlayerSpawnPoint? GetPlayerSpawnPoint()
    {
        if (AssignedSpawnPoint is { } assigned) return assigned;
        if (m_playerSpawnPoints.Count > 0) return m_playerSpawnPoints[0];
        Log.Error(LogID.GAMEPLAY_SYSTEMS, "No Player Spawn points found");
        return null;
    }
}
