/// <summary>One of several places that have animals in turn.</summary>
class SharedAnimalSpawnPoint : AnimalSpawnPoint
{
    /// <summary>The others.</summary>
    public List<SharedAnimalSpawnPoint> SharedPoints { get; } = [];

    public override bool CanSpawn()
    {
        if (!base.CanSpawn()) return false;
        foreach (var point in SharedPoints)
            if (!point.IsSharedSpawnReady(this)) return false;
        return true;
    }

    /// <summary>By itself: asking the others would go round in circles.</summary>
    public bool IsSharedSpawnReady(SharedAnimalSpawnPoint caller) => base.CanSpawn();
}

/// <summary>Knows the round that its fish swim.</summary>
sealed class FishSpawnPoint : SharedAnimalSpawnPoint
{
    /// <summary>In the world.</summary>
    public Spline? SwimPath { get; init; }

    public override void Spawn(float cooldown, AAnimal animal)
    {
        base.Spawn(cooldown, animal);
        if (SwimPath != null && animal is Fish fish) fish.SetSwimPath(SwimPath);
    }
}
