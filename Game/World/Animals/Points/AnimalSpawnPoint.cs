using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>A place where an animal may appear, one at a time. It rests after each.</summary>
class AnimalSpawnPoint : Component, IStaticProximityObject
{
    readonly List<AAnimal> m_spawnedAnimals = [];
    float m_cooldownTimer;

    /// <summary>From the place to the point that has to be seen.</summary>
    public Vector3 VisibilityTestOffset { get; init; } = new(0, 1.5f, 0);
    public IReadOnlyList<string> LargeAnimalIDs { get; init; } = [];
    public IReadOnlyList<string> MediumAnimalIDs { get; init; } = [];
    public IReadOnlyList<string> SmallAnimalIDs { get; init; } = [];
    public float Radius { get; init; } = 1;
    public ZoneId ZoneId { get; init; }

    /// <summary>As the rider last saw the place.</summary>
    public ProximityVisibilityState VisibilityState { get; private set; }
    public Vector3 WorldPosition => Transform.Position;
    public ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;

    public IReadOnlyList<AAnimal> GetSpawnedAnimals() => m_spawnedAnimals;
    public virtual int GetSpawnCount() => 1;

    /// <summary>Tells of an animal that has appeared here.</summary>
    public virtual void Spawn(float cooldown, AAnimal animal)
    {
        m_cooldownTimer = cooldown;
        m_spawnedAnimals.Add(animal);
    }

    public virtual void OnAnimalDataSpawned(AAnimal animal, AnimalDatabase.AnimalData data) { }

    /// <summary>It has rested, and nobody is left of those who appeared here.</summary>
    public virtual bool CanSpawn()
    {
        for (int i = m_spawnedAnimals.Count - 1; i >= 0; i--)
            if (!m_spawnedAnimals[i]) m_spawnedAnimals.RemoveAt(i);
        return m_cooldownTimer <= 0 && m_spawnedAnimals.Count == 0;
    }

    public virtual SpawnData GetSpawnData() => new(Transform.Position, Transform.Rotation);

    public virtual void Tick(float deltaTime)
    {
        if (m_cooldownTimer > 0) m_cooldownTimer -= deltaTime;
    }

    /// <summary>Null when none of that size lives here.</summary>
    public string? GetRandomAnimalOfSize(AnimalSize size)
    {
        var ids = size switch
        {
            AnimalSize.Large => LargeAnimalIDs,
            AnimalSize.Medium => MediumAnimalIDs,
            AnimalSize.Small => SmallAnimalIDs,
            _ => null,
        };
        return ids == null ? "" : ids.Count == 0 ? null : ids[Chance.Random.Next(ids.Count)];
    }

    public void OnVisibilityStateChanged(ProximityVisibilityState state) => VisibilityState = state;

    /// <summary>The ride is over. The place outlives all who lived here, and only a ride lets it rest.</summary>
    public void ForgetAll()
    {
        m_spawnedAnimals.Clear();
        m_cooldownTimer = 0;
    }

    protected void Forget(AAnimal animal) => m_spawnedAnimals.Remove(animal);

    protected override void OnEnable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.RegisterProximityObject(this);
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.RegisterAnimalSpawnPoint(this);
        if (ZoneId.ZoneMask == 0) Log.Warning(LogID.ANIMALS, Owner, "AnimalSpawnPoint missing ZoneID: {0}", Owner.Name);
    }

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterAnimalSpawnPoint(this);
    }

    /// <summary>Where one animal appears, and where it looks.</summary>
    public readonly record struct SpawnData(Vector3 Position, Quaternion Rotation);
}
