using Hx.AI;
using Hx.CrashReport;
using Quorvik.Core.Logging;
using static ScoutingSessionModel;

/// <summary>Creates the scouted wild horses in the valley and saves their positions.</summary>
sealed class BefriendingAIHorseManager(Func<Horse3DInstanceGameAI> aiHorsePrefab) : AGameplaySystem
{
    const float SavingIsOff = -1;

    readonly List<Horse3DInstanceGameAI> m_aiHorses = [];
    int m_horseNameIndex = 1;
    float m_saveHorsePositionsTimer = SavingIsOff;
    bool m_shouldSpawnHorses;

    /// <summary>Raised before a wild horse is removed from the valley.</summary>
    public event Action<Horse3DInstanceGameAI>? OnHorseDespawned;

    /// <summary>Null outside the level.</summary>
    public static BefriendingAIHorseManager? Instance => GameplaySystemsManager.GetSystem<BefriendingAIHorseManager>();
    public IReadOnlyList<Horse3DInstanceGameAI> AIHorses => m_aiHorses;

    public float HorseSavePositionPeriodSeconds { get; init; } = 10;
    /// <summary>In metres.</summary>
    public float SavePositionNavMeshSampleRadius { get; init; } = 5;

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Last;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) =>
        mode?.GetGameMode() == GameMode.Befriending ? GameplaySystemFlag.All : GameplaySystemFlag.None;

    public override IReadOnlyList<IGameplaySystemEntity> GetGameplayEntities() => m_aiHorses;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        await base.SystemInit(mode);
        m_shouldSpawnHorses = mode?.GetGameMode() == GameMode.Befriending;
        if (!m_shouldSpawnHorses) return;
        ProximityManager.Instance.RegisterVisibilityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibilityChanged);
        ScoutingManager.Instance.OnHorseTransferredToRehabStall += OnHorseTransferred;
        ScoutingManager.Instance.OnHorsesInstantCorralled += OnHorsesInstantCorralled;
        GameManager.OnReloadGameplay += SaveHorsePositions;
    }

    public override void OnLevelFinishedLoading()
    {
        if (m_shouldSpawnHorses) SpawnCurrentScoutingSessionHorses();
    }

    public override void UpdateSystem()
    {
        base.UpdateSystem();
        if (m_saveHorsePositionsTimer <= 0 || (m_saveHorsePositionsTimer -= Clock.Delta) > 0) return;
        m_saveHorsePositionsTimer = HorseSavePositionPeriodSeconds;
        SaveHorsePositions();
    }

    /// <summary>
    /// Creates all wild horses of the current scouting session: at their last positions, or in their spawn zones if they have never been in
    /// the valley. Returns false if there are none.
    /// </summary>
    public bool SpawnCurrentScoutingSessionHorses()
    {
        var horses = ScoutingManager.Instance.GetHorsesToSpawn();
        if (horses.Count == 0) return false;
        bool haveRunBefore = horses[0].LastValidNavMeshPosition != Nowhere;
        foreach (var horse in horses)
            try
            {
                if ((haveRunBefore ? SpawnWhereSeen(horse) : SpawnOnZone(horse)) is { } wild) Name(wild, horse);
            }
            // If one horse can't be created, the others must still appear.
            catch (Exception error)
            {
                Log.Exception(LogID.GAMEPLAY_SYSTEMS, "{0}", error);
                CrashReportManager.SendCrashException(error);
            }
        m_saveHorsePositionsTimer = HorseSavePositionPeriodSeconds;
        return true;
    }

    public Horse3DInstanceGameAI SpawnHorse(Vector3 position, Quaternion rotation)
    {
        var horse = aiHorsePrefab();
        horse.Owner.Name = $"AIHorse_{m_horseNameIndex++:00}";
        horse.Transform.Place(position, rotation);
        m_aiHorses.Add(horse);
        Owner.Add(horse.Owner);
        return horse;
    }

    /// <summary>Creates a horse for each model, as far as the zone has room.</summary>
    public static List<Horse3DInstanceGameAI> TriggerSpawnPoint(HorseSpawnZone zone, IReadOnlyList<HorseModel> horses)
    {
        var spawned = zone.SpawnHorses(horses.Count);
        for (int i = 0; i < spawned.Count; i++) spawned[i].Init(horses[i]);
        return spawned;
    }

    public void DespawnHorse(Horse3DInstanceGameAI horse, float despawnDelay = 0) => DespawnHorseDelay(horse, despawnDelay).Forget();

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterVisibilityListener<Horse3DInstanceGameAI>(ProximityManager.Rider, OnVisibilityChanged);
        if (ScoutingManager.Exists)
        {
            ScoutingManager.Instance.OnHorseTransferredToRehabStall -= OnHorseTransferred;
            ScoutingManager.Instance.OnHorsesInstantCorralled -= OnHorsesInstantCorralled;
        }
    }

    static void Name(Horse3DInstanceGameAI wild, ScoutedHorse horse)
    {
        wild.ScoutedHorseModel = horse;
        wild.Owner.Name = $"AIHorse_ID_{horse.ID:00}";
        if (wild.AIController is { } mind) HorseMinds.SetProfiles(mind, horse.Horse);
        ScoutingManager.Instance.UpdateHorseTransform(horse, wild.Transform.Position, wild.Transform.Rotation);
    }

    Horse3DInstanceGameAI SpawnWhereSeen(ScoutedHorse horse)
    {
        var place = horse.LastValidNavMeshPosition != Nowhere ? horse.LastValidNavMeshPosition : horse.SpawnPointPosition;
        place = DestinationManager.Instance.ValidatePositionOnNavmesh(place, UnlocksManager.Instance.UnlockedLocationsMask,
            DestinationManager.USUAL_SEARCH_COUNT);
        var wild = SpawnHorse(place, horse.LastRotation);
        wild.Init(horse.Horse);
        return wild;
    }

    static Horse3DInstanceGameAI? SpawnOnZone(ScoutedHorse horse)
    {
        var zones = SpawnPointManager.Instance.HorseSpawnPoints;
        // The zone from an older save may no longer exist; then the nearest one is used.
        var zone = zones.FirstOrDefault(one => one.ID == horse.SpawnPointID)
            ?? (horse.SpawnPointPosition == default ? null
                : zones.MinBy(one => Vector3.Distance(one.Transform.Position, horse.SpawnPointPosition)));
        if (zone == null)
        {
            Log.Error(LogID.GAMEPLAY_SYSTEMS, "Couldn't find horse spawn point with ID: {0}", horse.SpawnPointID);
            return null;
        }
        if (TriggerSpawnPoint(zone, [horse.Horse]) is [var wild, ..]) return wild;
        Log.Error(LogID.GAMEPLAY_SYSTEMS, "Failed to spawn horse at spawn point: {0} - {1}", zone.Transform.Path, zone.ID);
        return null;
    }

    /// <summary>
    /// Saves the position of each wild horse. If one stands where the navigation mesh has no ground, its last saved position is kept.
    /// </summary>
    void SaveHorsePositions()
    {
        foreach (var wild in m_aiHorses)
            if (wild.ScoutedHorseModel is { } horse && NavMesh.Nearest(wild.Transform.Position, SavePositionNavMeshSampleRadius,
                DestinationManager.OpenAreas, out var place))
                ScoutingManager.Instance.UpdateHorseTransform(horse, place, wild.Transform.Rotation);
    }

    async Task DespawnHorseDelay(Horse3DInstanceGameAI horse, float delaySeconds)
    {
        if (delaySeconds > 0) await Loop.Delay(delaySeconds, TimeKind.Game, DestroyToken);
        if (!m_aiHorses.Remove(horse)) return;
        OnHorseDespawned?.Invoke(horse);
        horse.Owner.Destroy();
    }

    void OnHorseTransferred(HorseModel horse)
    {
        if (m_aiHorses.Find(wild => wild.ScoutedHorseModel?.Horse.ID == horse.ID) is { } home) DespawnHorse(home);
    }

    void OnHorsesInstantCorralled(IReadOnlyList<ScoutedHorse> horses)
    {
        for (int i = m_aiHorses.Count - 1; i >= 0; i--)
            if (m_aiHorses[i].ScoutedHorseModel != null) DespawnHorse(m_aiHorses[i]);
    }

    static void OnVisibilityChanged(Horse3DInstanceGameAI horse, ProximityVisibilityState state) =>
        horse.OnVisibilityStateChanged(state);
}
