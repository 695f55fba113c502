/// <summary>Will let animals appear while the player is near.</summary>
sealed class AnimalSpawnPoint : Component
{
    public ZoneId ZoneId { get; init; }
    public IReadOnlyList<string> LargeAnimals { get; init; } = [];
    public IReadOnlyList<string> MediumAnimals { get; init; } = [];
    public IReadOnlyList<string> SmallAnimals { get; init; } = [];

    protected override void OnEnable() => SpawnPointManager.Instance.RegisterAnimalSpawnPoint(this);

    protected override void OnDisable()
    {
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterAnimalSpawnPoint(this);
    }
}
