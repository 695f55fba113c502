/// <summary>One of several spawn points of which only one has an animal at a time.</summary>
class SharedAnimalSpawnPoint : AnimalSpawnPoint
{
    /// <summary>The other spawn points.</summary>
    public List<SharedAnimalSpawnPoint> SharedPoints { get; } = [];

    public override bool CanSpawn()
    {
        if (!base.CanSpawn()) return false;
        foreach (var point in SharedPoints)
            if (!point.IsSharedSpawnReady(this)) return false;
        return true;
    }

    /// <summary>Checks only this spawn point. If it asked the others too, they would ask each other endlessly.</summary>
    public bool IsSharedSpawnReady(SharedAnimalSpawnPoint caller) => base.CanSpawn();
}

/// <summary>The spawn point of a fish, with the path on which it swims.</summary>
sealed class FishSpawnPoint : SharedAnimalSpawnPoint
{
    /// <summary>In world coordinates.</summary>
    public Spline? SwimPath { get; init; }

    public override void Spawn(float cooldown, AAnimal animal)
    {
        base.Spawn(cooldown, animal);
        if (SwimPath != null && animal is Fish fish) fish.SetSwimPath(SwimPath);
    }
}
