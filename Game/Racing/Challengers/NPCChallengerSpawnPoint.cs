/// <summary>A place beside the trail where a challenger can appear.</summary>
sealed class NPCChallengerSpawnPoint : Component, IStaticProximityObject
{
    NPCChallenger? m_spawnedChallenger;

    public ZoneId ZoneId { get; init; }
    /// <summary>Whether a challenger is being created for this place.</summary>
    public bool IsSpawning { get; set; }
    public Vector3 WorldPosition => Transform.Position;

    public void SetSpawnedChallenger(NPCChallenger challenger) => m_spawnedChallenger = challenger;
    public bool CanSpawn() => !m_spawnedChallenger && !IsSpawning && UnlocksManager.Instance.IsLocationUnlocked(ZoneId.ZoneMask);

    protected override void OnEnable() => ProximityManager.Instance.RegisterProximityObject(this);

    protected override void OnDisable()
    {
        if (ProximityManager.Exists) ProximityManager.Instance.UnregisterProximityObject(this);
    }
}
