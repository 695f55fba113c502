using Quorvik.Core;

/// <summary>Will look after the wild horses that were scouted; remembers where the last ride ended.</summary>
sealed class ScoutingManager : SceneSingleton<ScoutingManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>Given the horse, and why it is gone.</summary>
    public event Action<long, string>? OnHorseRemoval { add { } remove { } }
    /// <summary>Given the horse, and how it came.</summary>
    public event Action<HorseModel?, string>? OnHorseCreation { add { } remove { } }
    /// <summary>The player follows its trail, or no longer does.</summary>
    public event Action<long, bool>? OnHorseTracked { add { } remove { } }

    /// <summary>Null before the first ride.</summary>
    public Vector3? LastPlayerPosition =>
        Session is { } session && session.LastValidPlayerNavMeshPosition != ScoutingSessionModel.Nowhere
            ? session.LastValidPlayerNavMeshPosition : null;
    public Quaternion LastPlayerRotation => Session?.LastPlayerRotation ?? Quaternion.Identity;

    static ScoutingSessionModel? Session => GameSaveManager.CurrentGameState?.ScoutingSession;

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public IReadOnlyList<ScoutingSessionModel.ScoutedHorse> GetHorses() => Session == null ? [] : Session.Horses;

    /// <summary>One of the wild horses; null when it is none.</summary>
    public ScoutingSessionModel.ScoutedHorse? GetHorse(long horseID) => Session?.Horses.Find(one => one.ID == horseID);

    /// <summary>Will show new charms to the player.</summary>
    public void MarkUnlockedGachasAsNew(int previousClosetLevel, int newClosetLevel) { }

    /// <summary>Called often while riding: it reaches the disk with the next save.</summary>
    public void UpdatePlayerHorseTransform(Vector3 position, Quaternion rotation)
    {
        if (Session is not { } session) return;
        (session.LastValidPlayerNavMeshPosition, session.LastPlayerRotation) = (position, rotation);
    }

    /// <summary>Will move the horse on the small map.</summary>
    public void UpdateHorseMiniMapPosition(ScoutingSessionModel.ScoutedHorse horse, Vector3 position) { }

    /// <summary>Given the horses, and the charms that were used.</summary>
    public event Action<IReadOnlyList<HorseModel>, IReadOnlyList<GachaModifier>>? OnHorsesScouted { add { } remove { } }

    /// <summary>It has become a friend.</summary>
    public event Action<ScoutingSessionModel.ScoutedHorse>? OnHorseBefriended { add { } remove { } }

    public bool IsHorseTracked(long horseID) => Session?.IsHorseTracked(horseID) == true;

    /// <summary>The plant that the player follows; null for none.</summary>
    public string? GetTrackedCooldownItemID() => Session?.TrackedCooldownItemID;
    public void SetTrackedCooldownItem(string? itemID) => Session?.TrackedCooldownItemID = itemID;

    /// <summary>The maps are about to show the wild horses.</summary>
    public void SetupExistingHorses()
    {
        if (Session is { } session && MapProxyManager.Exists) MapProxyManager.Instance.SetupProxiesForExistingHorses(session.Horses);
    }

    /// <summary>A look at the map is free, and the player hasn't noticed.</summary>
    public bool ShouldShowFreeScoutBadge() => false;
}
