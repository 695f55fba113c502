using Quorvik.Core;
using Quorvik.Core.Logging;
using static ScoutingSessionModel;

/// <summary>
/// Looks after the wild horses that the player has been told of: from the look at the map that finds them to the stall. Also remembers where
/// the last ride ended.
/// </summary>
sealed partial class ScoutingManager : SceneSingleton<ScoutingManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>Nobody scouts what stands before him.</summary>
    readonly float m_noSpawnAroundPlayerRadius = 50;
    /// <summary>Metres from the middle of the valley; nothing lies as far out.</summary>
    const float FarthestPlace = 10_000;

    /// <summary>Metres from one horse to the next.</summary>
    readonly FloatRange m_otherspawnsProximityRange = new(40, 200);

    /// <summary>A look is paid; the old horses are still there.</summary>
    public event Action? OnPerformScoutStarted;
    /// <summary>Given the horses, and the charms that were used.</summary>
    public event Action<IReadOnlyList<HorseModel>, IReadOnlyList<GachaModifier>>? OnHorsesScouted;
    /// <summary>It has become a friend.</summary>
    public event Action<ScoutedHorse>? OnHorseBefriended;
    /// <summary>The player follows its trail, or no longer does.</summary>
    public event Action<long, bool>? OnHorseTracked;
    public event Action<HorseModel>? OnHorseTransferredToRehabStall;
    /// <summary>Given the horse, and why it is gone.</summary>
    public event Action<long, string>? OnHorseRemoval;
    /// <summary>Given the horse, and how it came.</summary>
    public event Action<HorseModel?, string>? OnHorseCreation;
    /// <summary>All at once.</summary>
    public event Action<IReadOnlyList<ScoutedHorse>>? OnHorsesInstantCorralled;

    public LocationUIDatabase LocationUIDatabase => field ??= LocationUIDatabase.Load();
    public ScoutingSessionModel ScoutingSession => GameState.Instance.ScoutingSession;

    /// <summary>Null before the first ride, and when the saved place is none in the valley: the search for a way there would not end.</summary>
    public Vector3? LastPlayerPosition =>
        Session?.LastValidPlayerNavMeshPosition is { } place && place.Length() < FarthestPlace ? place : null;
    public Quaternion LastPlayerRotation => Session?.LastPlayerRotation ?? Quaternion.Identity;

    static ScoutingSessionModel? Session => GameSaveManager.CurrentGameState?.ScoutingSession;

    public Task<bool> Initialise(GameSaveManager save)
    {
        ScoutingCommands.Add();
        Log.Info(LogID.BOOT, "Initialise ScoutingManager finished");
        return Task.FromResult(true);
    }

    public IReadOnlyList<ScoutedHorse> GetHorses() => Session == null ? [] : Session.Horses;

    /// <summary>One of the wild horses; null, with a line in the log, when it is none.</summary>
    public ScoutedHorse? GetHorse(long horseID)
    {
        if (Session?.Horses.Find(one => one.ID == horseID) is { } horse) return horse;
        Log.Error(LogID.SCOUTING, "Couldn't find Horse in scout session with ID: {0}", horseID);
        return null;
    }

    /// <summary>Those that still run free.</summary>
    public List<ScoutedHorse> GetHorsesToSpawn() => [.. GetHorses().Where(horse => horse.State < ScoutedHorseState.Befriended)];

    public ScoutedHorse? GetTrackedHorse() => GetHorses().FirstOrDefault(horse => IsHorseTracked(horse.ID));
    public bool IsHorseTracked(long horseID) => Session?.IsHorseTracked(horseID) == true;

    /// <summary>A look at the map is free, and the player hasn't noticed.</summary>
    public bool ShouldShowFreeScoutBadge() =>
        Session is { HasSeenFreeScout: false } && EnergyManager.Instance.GetEnergyCount(EnergyType.Scout) > 0;

    /// <summary>Follows one horse at a time.</summary>
    public void TrackHorse(long horseID, bool track)
    {
        ScoutingSession.TrackHorse(horseID, track);
        OnHorseTracked?.Invoke(horseID, track);
    }

    /// <summary>For the list of horses; nobody is told.</summary>
    public void ToggleHorseTracked(long horseID) => ScoutingSession.TrackHorse(horseID, !IsHorseTracked(horseID));

    /// <summary>Somebody has seen her: from now on the map shows where she is.</summary>
    public void SetHorseFound(Horse3DInstanceGameAI horse)
    {
        if (horse.ScoutedHorseModel is { State: < ScoutedHorseState.Found } scouted) scouted.State = ScoutedHorseState.Found;
    }

    public void SetHorseBefriended(Horse3DInstanceGameAI horse)
    {
        if (horse.ScoutedHorseModel is not { } scouted) return;
        ScoutingSession.TrackHorse(scouted.ID, false);
        if (scouted.State <= ScoutedHorseState.Found) scouted.State = ScoutedHorseState.Befriended;
        OnHorseBefriended?.Invoke(scouted);
    }

    /// <summary>For members: all horses come by themselves. False when there is nobody who could.</summary>
    public bool InstantCorral()
    {
        if (!SubscriptionsManager.Instance.IsSubscribed)
        {
            Log.Error(LogID.INVENTORY, "Attempting to instant corral without an active subscription");
            return false;
        }
        var horses = GetHorsesToSpawn();
        foreach (var horse in GetHorses()) OnHorseCreation?.Invoke(horse.Horse, nameof(ScoutedHorseState.Befriended));
        if (horses.Count == 0) return false;
        foreach (var horse in horses)
        {
            horse.State = ScoutedHorseState.Befriended;
            OnHorseBefriended?.Invoke(horse);
        }
        ScoutingSession.TrackedHorseIDs.Clear();
        OnHorsesInstantCorralled?.Invoke(horses);
        GameSaveManager.Instance.Save();
        return true;
    }

    /// <summary>The plant that the player follows; null for none.</summary>
    public string? GetTrackedCooldownItemID() => Session?.TrackedCooldownItemID;
    public void SetTrackedCooldownItem(string? itemID) => Session?.TrackedCooldownItemID = itemID;

    /// <summary>The maps are about to show the wild horses.</summary>
    public void SetupExistingHorses()
    {
        if (Session is { } session && MapProxyManager.Exists) MapProxyManager.Instance.SetupProxiesForExistingHorses(session.Horses);
    }

    // Called often while riding: what they change reaches the disk with the next save.
    public void UpdatePlayerHorseTransform(Vector3 position, Quaternion rotation)
    {
        if (Session is not { } session) return;
        (session.LastValidPlayerNavMeshPosition, session.LastPlayerRotation) = (position, rotation);
    }

    public void UpdateHorseTransform(ScoutedHorse horse, Vector3 position, Quaternion rotation) =>
        (horse.LastValidNavMeshPosition, horse.LastRotation) = (position, rotation);

    public void UpdateHorseMiniMapPosition(ScoutedHorse horse, Vector3 position) => horse.MinimapPosition = position;
}
