/// <summary>Ground where wild horses appear. Will place them.</summary>
sealed class HorseSpawnZone : Component
{
    public required ZoneId ZoneId { get; init; }
    /// <summary>The spots on which a horse can stand.</summary>
    public IReadOnlyList<Vector3> CellPositions { get; init; } = [];

    protected override void OnCreate() => SpawnPointManager.Instance.RegisterHorseSpawnPoint(this);

    protected override void OnDestroy()
    {
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterHorseSpawnPoint(this);
    }
}
