/*
 * Spawns a group over several places and makes it flee as one. The first member with a flee
 * distance supplies the settings and registers a single proximity listener for the rider; when the
 * rider comes within that distance, the members flee and one sound is played. The listener is
 * removed when the last animal has despawned or the point is disabled, and the next group then
 * registers again with its own settings.
 */
using Quorvik.Core.Logging;

/// <summary>The spawn point of a group, which flees together when the player comes near.</summary>
sealed class MultiAnimalSpawnPoint : AnimalSpawnPoint
{
    int m_spawnIndex;
    AnimalDatabase.FleeConfig m_fleeConfig;
    /// <summary>
    /// The first flag limits a group to one flight and is reset only when a new group registers;
    /// the second prevents a listener for every member.
    /// </summary>
    bool m_hasFled, m_isFleeListenerRegistered;

    public IntRange SpawnCountRange { get; init; } = new(1, 5);
    /// <summary>One for each animal. If there are more animals, the positions are used again.</summary>
    public SpawnData[] RuntimeSpawnPoints { get; init; } = [];

    public override int GetSpawnCount() => SpawnCountRange.Random;

    public override SpawnData GetSpawnData()
    {
        if (RuntimeSpawnPoints.Length == 0)
        {
            Log.Warning(LogID.ANIMALS, Owner, "Multi SpawnPoint {0} point does not have any spawn positions.", Owner.Name);
            return base.GetSpawnData();
        }
        // Advances before reading, so with three places the first animals get 1, 2 and 0. The
        // index is kept between groups.
        m_spawnIndex = (m_spawnIndex + 1) % RuntimeSpawnPoints.Length;
        return RuntimeSpawnPoints[m_spawnIndex];
    }

    public override void Spawn(float cooldown, AAnimal animal)
    {
        base.Spawn(cooldown, animal);
        animal.OnDespawned += OnAnimalDespawned;
    }

    /// <summary>The first animal that can flee determines distance and sound for the whole group.</summary>
    public override void OnAnimalDataSpawned(AAnimal animal, AnimalDatabase.AnimalData data)
    {
        if (data.FleeSettings.FleeDistance <= 0 || animal is not AIAnimal member) return;
        member.LockFlee();
        if (m_isFleeListenerRegistered)
        {
            // A member that appears after the flight has missed the callback, so it is sent off at
            // once.
            if (m_hasFled) member.Flee(m_fleeConfig.FleeState);
            return;
        }
        m_hasFled = false;
        m_fleeConfig = data.FleeSettings;
        // Nothing is registered here and the flag stays false, so the next member that can flee
        // tries again.
        if (!ProximityManager.Exists) return;
        ProximityManager.Instance.RegisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnPlayerFleeProximity,
            m_fleeConfig.FleeDistance);
        m_isFleeListenerRegistered = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        UnregisterFleeListener();
    }

    void OnAnimalDespawned(AAnimal animal)
    {
        // Must come before the count, or the last animal would still be included and the listener
        // would stay.
        Forget(animal);
        if (GetSpawnedAnimals().Count == 0) UnregisterFleeListener();
    }

    void UnregisterFleeListener()
    {
        if (!m_isFleeListenerRegistered || !ProximityManager.Exists) return;
        ProximityManager.Instance.UnregisterProximityListener<AnimalSpawnPoint>(ProximityManager.Rider, OnPlayerFleeProximity);
        m_isFleeListenerRegistered = false;
    }

    /// <summary>Called for all spawn points, so the others are ignored.</summary>
    void OnPlayerFleeProximity(AnimalSpawnPoint point, ProximityState state)
    {
        if (point != this || state != ProximityState.IsInside || m_hasFled) return;
        m_hasFled = true;
        // Includes members without a flee distance of their own; those that aren't an AIAnimal are
        // skipped.
        foreach (var member in GetSpawnedAnimals()) (member as AIAnimal)?.Flee(m_fleeConfig.FleeState);
        AudioManager.Instance.PlayOneShot(m_fleeConfig.FleeSound, Transform.Position, BuildFleeParameters());
    }

    /// <summary>
    /// Without a parameter name or thresholds the sound gets no parameter; this check also
    /// guarantees the method below at least one threshold.
    /// </summary>
    ReadOnlySpan<SoundValue> BuildFleeParameters() =>
        string.IsNullOrEmpty(m_fleeConfig.GroupSizeParameterName) || m_fleeConfig.GroupSizeThresholds is not { Length: > 0 } ? []
            : new[] { new SoundValue(m_fleeConfig.GroupSizeParameterName, ResolveGroupSizeParameter(GetSpawnedAnimals().Count)) };

    /// <summary>Returns the value for the highest threshold that the group reaches.</summary>
    internal float ResolveGroupSizeParameter(int count)
    {
        var steps = m_fleeConfig.GroupSizeThresholds!;
        // Starts with the first entry's value, which remains if the group is below all thresholds.
        // The entries may be in any order: with 1, 2 and 4 giving 0, 0.5 and 1, a group of 3 gets
        // 0.5.
        var (result, best) = (steps[0].ParameterValue, int.MinValue);
        foreach (var (least, value) in steps)
            if (least <= count && least > best) (result, best) = (value, least);
        return result;
    }
}
