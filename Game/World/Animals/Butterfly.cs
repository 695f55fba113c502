/// <summary>A whole swarm of butterflies, each of which is a particle.</summary>
sealed class Butterfly : AIAnimal
{
    public required ParticleEffect ParticleSystem { get; init; }
    public IntRange SpawnCount { get; init; } = new(1, 1);
    public FloatRange SpawnRadiusMultiplier { get; init; } = new(1, 1);

    public override void Spawn(AnimalManager manager, string animalID, AnimalSize size, PhotoTargetSettings photoTargetSettings)
    {
        base.Spawn(manager, animalID, size, photoTargetSettings);
        // Drawn once, because the same number limits the particles and sets their rate; two draws
        // could differ.
        int count = SpawnCount.Random;
        ParticleSystem.Most = count;
        // The two axes get separate draws, so a range of 1 to 2 can stretch one by 1.2 and the
        // other by 1.8.
        var wide = new Vector3(SpawnRadiusMultiplier.Random, SpawnRadiusMultiplier.Random, 1);
        ParticleSystem.Shape = ParticleSystem.Shape with { Size = ParticleSystem.Shape.Size * wide };
        ParticleSystem.Rate = count;
    }
}
