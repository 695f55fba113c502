/// <summary>Will let animals appear while the player is near.</summary>
sealed class AnimalSpawnPoint : Component
{
    protected override void OnEnable() => SpawnPointManager.Instance.RegisterAnimalSpawnPoint(this);

    protected override void OnDisable()
    {
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterAnimalSpawnPoint(this);
    }
}
