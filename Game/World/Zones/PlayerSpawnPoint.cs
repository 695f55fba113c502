/// <summary>A place where a ride can begin if its region is unlocked. Horse and player face the object's direction.</summary>
class PlayerSpawnPoint : Component, IStaticProximityObject, IMapProximityObject
{
    /// <summary>On the left of the horse, where riders mount.</summary>
    static readonly Vector3 s_besideHorse = new(-1.1f, 0, 0.3f);

    readonly SceneObject m_avatarSpawnPoint = new("Rider", s_besideHorse);
    bool m_isRegistered;

    /// <summary>True for the place where the first ride begins.</summary>
    public bool IsStartingSpawnPoint { get; init; }
    public required ZoneId ZoneId { get; init; }
    public Vector3 WorldPosition => Transform.Position;
    public virtual MapIndicatorType IndicatorType => MapIndicatorType.Player;
    public Transform HorseSpawnPoint => Transform;
    /// <summary>For a player who isn't riding.</summary>
    public Transform AvatarSpawnPoint => m_avatarSpawnPoint.Transform;

    protected override void OnCreate()
    {
        Owner.Add(m_avatarSpawnPoint);
        UnlocksManager.Instance.OnLocationUnlocked += OnLocationUnlocked;
        // The list of unlocked regions may be loaded later than this object.
        if (ZoneManager.Exists) ZoneManager.Instance.OnUnlockedLocationsRefreshed += CheckLocation;
        CheckLocation();
    }

    protected override void OnDestroy()
    {
        if (UnlocksManager.Exists) UnlocksManager.Instance.OnLocationUnlocked -= OnLocationUnlocked;
        if (ZoneManager.Exists) ZoneManager.Instance.OnUnlockedLocationsRefreshed -= CheckLocation;
        if (SpawnPointManager.Exists) SpawnPointManager.Instance.DeregisterPlayerSpawnPoint(this);
    }

    /// <summary>Called when the region is unlocked.</summary>
    protected virtual void OnUnlocked() => Register();

    protected void Register()
    {
        if (m_isRegistered) return;
        m_isRegistered = true;
        SpawnPointManager.Instance.RegisterPlayerSpawnPoint(this);
    }

    /// <summary>Called when the list of unlocked regions has been loaded.</summary>
    protected virtual void CheckLocation()
    {
        if (UnlocksManager.Instance.IsLocationUnlocked(ZoneId.ZoneMask)) OnUnlocked();
    }

    void OnLocationUnlocked(string locationID)
    {
        if ((ZoneManager.Instance.GetLocationMask(locationID) & ZoneId.ZoneMask) != 0) OnUnlocked();
    }
}
