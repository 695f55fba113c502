/*
 * Answers whether locations and points of fast travel are unlocked, and keeps a bit mask of
 * locations. The questions by ID are answered with yes, while the question by mask looks at the
 * stored bits. These are zero until UnlockLocation or BuildUnlockedLocationsMask sets them, so one
 * of the two has to run before a mask is asked about.
 */
using Quorvik.Core;

/// <summary>Will tell what the player has unlocked; until then the whole valley is open.</summary>
sealed class UnlocksManager : SimpleSingleton<UnlocksManager>, ISingletonInitialiser<PlayerXPManager, ClosetXPManager>
{
    uint m_unlockedLocationsMask;

    /// <summary>Given the location.</summary>
    public event Action<string>? OnLocationUnlocked;

    public bool IsInitialised { get; private set; }
    public uint UnlockedLocationsMask => m_unlockedLocationsMask;

    public Task<bool> Initialise(PlayerXPManager playerXP, ClosetXPManager closetXP)
    {
        IsInitialised = true;
        return Task.FromResult(true);
    }

    public bool IsLocationUnlocked(string locationID) => true;
    /// <summary>
    /// One shared bit is enough: with 0110 stored, 0010 gives true and 1000 gives false. A mask of
    /// zero gives false.
    /// </summary>
    public bool IsLocationUnlocked(uint locationMask) => (locationMask & m_unlockedLocationsMask) != 0;

    public void UnlockLocation(string locationID)
    {
        // Listeners are called before the bit is added, and also when the location was unlocked
        // already.
        OnLocationUnlocked?.Invoke(locationID);
        m_unlockedLocationsMask |= ZoneManager.Instance.GetLocationMask(locationID);
    }

    public void BuildUnlockedLocationsMask(ZoneManager zones)
    {
        // Starting from zero drops the bits of zones that are no longer in the collection.
        m_unlockedLocationsMask = 0;
        foreach (var zone in zones.ZonesCollection)
            if (IsLocationUnlocked(zone.Id)) m_unlockedLocationsMask |= zone.Bit;
    }

    public bool IsFastTravelUnlocked(string pointID) => true;
    public void UnlockFastTravel(string pointID) { }
}
