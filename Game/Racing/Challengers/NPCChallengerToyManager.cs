using Quorvik.Core;
using static NPCChallenger;

/// <summary>Places challengers near the player, and removes distant ones.</summary>
sealed class NPCChallengerToyManager : AGameplaySystem
{
    /// <summary>The maximum number until the player has accepted a challenge for the first time.</summary>
    const int FTUE_MAX_NPCS = 1;

    readonly List<GameMode> m_availableGameModes = [];
    readonly List<NPCChallenger> m_challengers = [];
    float m_initialSpawnTimer, m_spawnCooldownTimer;
    int m_spawningHorses;
    bool m_canSpawnNPC;

    public int MaxNPCs { get; init; } = 2;
    /// <summary>In metres.</summary>
    public float SpawnDistance { get; init; } = 100;
    /// <summary>Seconds without new challengers after the beginning of a ride.</summary>
    public float InitialSpawnCooldown { get; init; } = 30;
    /// <summary>Seconds without new challengers after one has appeared.</summary>
    public float SpawnCoolDown { get; init; } = 20;

    /// <summary>Sets the next challenge, for the driver.</summary>
    public static (GameMode Mode, int StarGoal, string EventID)? Next { get; set; }

    public IReadOnlyList<NPCChallenger> Challengers => m_challengers;
    /// <summary>Seconds until the next challenger can appear.</summary>
    public float Pause => MathF.Max(m_initialSpawnTimer, m_spawnCooldownTimer);

    public override GameplaySystemsManager.ExecutionOrder GetExecutionOrder() => GameplaySystemsManager.ExecutionOrder.Last;
    public override GameplaySystemFlag GetSystemFlags(IGameModeContext? mode) => mode?.GetGameMode() == GameMode.Befriending
        ? GameplaySystemFlag.Init | GameplaySystemFlag.Update | GameplaySystemFlag.LateUpdate : GameplaySystemFlag.None;
    public override IReadOnlyList<IGameplaySystemEntity> GetGameplayEntities() => m_challengers;

    public override async Task SystemInit(IGameModeContext? mode)
    {
        ProximityManager.Instance.RegisterProximityListener<NPCChallengerSpawnPoint>(ProximityManager.Rider, OnSpawnProximityReached,
            SpawnDistance);
        m_canSpawnNPC = mode?.GetGameMode() == GameMode.Befriending;
        if (m_canSpawnNPC)
        {
            CacheAvailableGameModes();
            SpawnPersistentChallengers();
            m_initialSpawnTimer = InitialSpawnCooldown;
        }
        await base.SystemInit(mode);
    }

    public override void UpdateSystem()
    {
        ProcessSpawnDelay();
        ProcessChallengersToDespawn();
        base.UpdateSystem();
    }

    public void UpdateChallengerState(GameMode mode, ChallengeState state) =>
        m_challengers.Find(one => one.GameMode == mode)?.SetChallengeState(state);

    protected override void OnDestroy()
    {
        if (ProximityManager.Exists)
            ProximityManager.Instance.UnregisterProximityListener<NPCChallengerSpawnPoint>(ProximityManager.Rider, OnSpawnProximityReached);
    }

    void CacheAvailableGameModes()
    {
        m_availableGameModes.Clear();
        var wishes = BalancingManager.Get<NPCChallengerTable>();
        m_availableGameModes.AddRange(
            wishes.GetAllValidGameModesForPlayerLevel(PlayerXPManager.Instance.GetPlayerLevel()).Where(IsLearned));
        for (int i = m_availableGameModes.Count - 1; i > 0; i--)
        {
            int other = Chance.Random.Next(i + 1);
            (m_availableGameModes[i], m_availableGameModes[other]) = (m_availableGameModes[other], m_availableGameModes[i]);
        }
    }

    /// <summary>Only modes whose tutorials are complete are offered.</summary>
    static bool IsLearned(GameMode mode) => mode switch
    {
        GameMode.TimeTrials or GameMode.StyleEvent => HxTutorialManager.Instance.IsFTUEComplete(),
        GameMode.FlagChase => FlagChaseManager.Instance.IsFlagChaseFTUECompleted(false),
        GameMode.BarrelRacing => BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted(false),
        _ => false,
    };

    /// <summary>Restores the challengers from the previous ride.</summary>
    void SpawnPersistentChallengers()
    {
        foreach (var challenger in NPCChallengerManager.Instance.PersistentChallengers.ToArray())
            if (challenger.SpawnPoint is { } point && point && point.CanSpawn()) SpawnNPCChallenger(challenger).Forget();
            else NPCChallengerManager.Instance.DeregisterChallengerData(challenger);
    }

    void OnSpawnProximityReached(NPCChallengerSpawnPoint point, ProximityState state)
    {
        if (state == ProximityState.IsInside && CanSpawnChallenger() && point.CanSpawn()) SpawnNewNPCChallenger(point);
    }

    bool CanSpawnChallenger() => m_spawningHorses == 0 && m_canSpawnNPC && m_challengers.Count < MaxNPCs && m_availableGameModes.Count > 0
        && m_initialSpawnTimer <= 0 && m_spawnCooldownTimer <= 0
        && (GameState.Instance.WorldState.HasAcceptedChallengerOffer || m_challengers.Count < FTUE_MAX_NPCS);

    void SpawnNewNPCChallenger(NPCChallengerSpawnPoint point)
    {
        var manager = NPCChallengerManager.Instance;
        var mode = Next?.Mode ?? m_availableGameModes[0];
        var (eventID, eventData, stars, finds) = manager.GetNewEventIDAndStarGoal(mode, PlayerXPManager.Instance.GetPlayerLevel());
        if (string.IsNullOrEmpty(eventID)) return;
        if (Next is { } wish) (stars, eventID) = (wish.StarGoal, wish.EventID.Length > 0 ? wish.EventID : eventID);
        Next = null;
        var found = finds > 0 && ZoneManager.Instance.ZoneItemGachaTables.TryGetValue(point.ZoneId.ParentZoneId, out var items)
            && items.GetRandomItem() is { } item ? new RewardItem(item, finds, RewardItem.RewardCategory.Challenge) : null;
        var (horse, avatar) = manager.GetChallengerOutfit();
        SpawnNPCChallenger(new()
        {
            HorseModel = horse, AvatarModel = avatar, SpawnPoint = point, GameMode = mode, EventID = eventID, EventData = eventData,
            StarGoal = stars, ChallengeEntered = ChallengeState.Unentered, EnvironmentReward = found,
            ChatLines = GameplaySystemsManager.GetSystem<NPCChallengerInteractionManager>()?.GetNewChatLines(mode) ?? default,
        }).Forget();
    }

    async Task SpawnNPCChallenger(NPCChallengerData data)
    {
        var point = data.SpawnPoint!;
        m_spawningHorses++;
        point.IsSpawning = true;
        try
        {
            var copies = await ChallengerSetup.Template.SpawnMany([(point.Transform.Position, point.Transform.Rotation)], Transform,
                DestroyToken);
            if (copies is not [{ } made]) return;
            made.Active = true;
            var challenger = made.Get<NPCChallenger>()!;
            challenger.Initialize(data);
            point.SetSpawnedChallenger(challenger);
            m_availableGameModes.Remove(data.GameMode);
            m_challengers.Add(challenger);
            // A challenger whose challenge was accepted appears once more, but isn't kept for later rides.
            if (data.ChallengeEntered == ChallengeState.Unentered) NPCChallengerManager.Instance.RegisterChallengerData(data);
            else NPCChallengerManager.Instance.DeregisterChallengerData(data);
            HxAnalytics.CTAEvent.FeatureConsumption.Challenger(data.EventID, HxAnalytics.CountType.Impression, challenger.WorldPosition);
            m_spawnCooldownTimer = SpawnCoolDown;
        }
        finally
        {
            point.IsSpawning = false;
            m_spawningHorses--;
        }
    }

    void ProcessSpawnDelay()
    {
        if (m_initialSpawnTimer > 0) m_initialSpawnTimer -= Clock.Delta;
        if (m_spawnCooldownTimer > 0) m_spawnCooldownTimer -= Clock.Delta;
    }

    void ProcessChallengersToDespawn()
    {
        for (int i = m_challengers.Count - 1; i >= 0; i--)
        {
            var gone = m_challengers[i];
            if (!gone.ShouldDespawn()) continue;
            m_availableGameModes.Add(gone.GameMode);
            m_challengers.RemoveAt(i);
            NPCChallengerManager.Instance.DeregisterChallengerData(gone.ChallengerData);
            gone.Owner.Destroy();
        }
    }

    [AtStart]
    static void Reset() => Next = null;
}
