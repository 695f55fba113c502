using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>A place where an animal can appear, one at a time, with a pause after each.</summary>
class AnimalSpawnPoint : Component, IStaticProximityObject
{
    readonly List<AAnimal> m_spawnedAnimals = [];
    float m_cooldownTimer;

    /// <summary>Offset of the point that must be visible.</summary>
    public Vector3 VisibilityTestOffset { get; init; } = new(0, 1.5f, 0);
    public IReadOnlyList<string> LargeAnimalIDs { get; init; } = [];
    public IReadOnlyList<string> MediumAnimalIDs { get; init; } = [];
    public IReadOnlyList<string> SmallAnimalIDs { get; init; } = [];
    public float Radius { get; init; } = 1;
    public ZoneId ZoneId { get; init; }

    /// <summary>Whether the player sees the place.</summary>
    public ProximityVisibilityState VisibilityState { get; private set; }
    public Vector3 WorldPosition => Transform.Position;
    public ProximityVisibilityTest VisibilityTest => ProximityVisibilityTest.FrustumAndOcclusion;

    public IReadOnlyList<AAnimal> GetSpawnedAnimals() => m_spawnedAnimals;
    public virtual int GetSpawnCount() => 1;

    /// <summary>Called when an animal has appeared here.</summary>
    public virtual void Spawn(float cooldown, AAnimal animal)
    {
        m_cooldownTimer = cooldown;
        m_spawnedAnimals.Add(animal);
    }

    public virtual void OnAnimalDataSpawned(AAnimal animal, AnimalDatabase.AnimalData data) { }

    /// <summary>True if the pause is over and no animal from here exists any more.</summary>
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

    /// <summary>Returns null if no animal of this size lives here.</summary>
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

    /// <summary>
    /// Resets the spawn point when the player travels or ends the ride. It exists longer than its animals, and its pause only counts down
    /// during a ride.
    /// </summary>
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

    /// <summary>Position and rotation at which an animal appears.</summary>
    public readonly record struct SpawnData(Vector3 Position, Quaternion Rotation);
}
