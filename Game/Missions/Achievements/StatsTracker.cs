using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.PlatformServices;
using static ScoutingSessionModel;

/// <summary>
/// Counts the player's actions for achievements. When a statistic changes several times in a frame, the achievements are updated once at
/// the end of the frame.
/// </summary>
sealed class StatsTracker : SceneSingleton<StatsTracker>, ISingletonInitialiser<GameSaveManager>
{
    const int STAR_INCREMENTS_8_STARS = 40, STAR_INCREMENTS_MAX = 50;

    static readonly HashSet<HorseCosmeticSlot> s_trackedHorseSlots =
    [
        HorseCosmeticSlot.Blanket, HorseCosmeticSlot.Boots, HorseCosmeticSlot.BreastCollar, HorseCosmeticSlot.Bridle,
        HorseCosmeticSlot.Saddle,
    ];
    static readonly HashSet<AvatarCosmeticSlot> s_trackedAvatarSlots =
    [
        AvatarCosmeticSlot.Bottoms, AvatarCosmeticSlot.Footwear, AvatarCosmeticSlot.Hat, AvatarCosmeticSlot.Hosiery,
        AvatarCosmeticSlot.Neckwear, AvatarCosmeticSlot.OverTop, AvatarCosmeticSlot.Top,
    ];

    readonly HashSet<string> m_dirtyStats = [];
    Dictionary<string, List<IStatAction>> m_actionLookup = [];
    StatsModel m_statsModel = null!;

    /// <summary>Arguments: the key of the statistic and its new value.</summary>
    public event Action<string, float>? OnStatChanged;

    public IReadOnlyCollection<string> AllRecordedStatKeys => m_statsModel.AllStatKeys;

    public Task<bool> Initialise(GameSaveManager save)
    {
        m_statsModel = GameState.Instance.Stats;
        var actions = StatActionCollection.MakeAll();
        m_actionLookup = actions.BuildLookup();
        SubscribeToEvents();
        InitialiseAchievementActionsAsync(actions).Forget();
        EndOfFrameLoop().Forget();
        Log.Info(LogID.STATS, "StatsTracker initialised with {0} achievement actions", actions.Actions.Count);
        return Task.FromResult(true);
    }

    public float GetStat(string key) => m_statsModel.GetStat(key);

    public void IncrementStat(string key, float amount = 1) => Change(key, GetStat(key) + amount);

    /// <summary>Only changes the statistic when the new value is higher.</summary>
    public void SetStatMax(string key, float value)
    {
        if (value > GetStat(key)) Change(key, value);
    }

    /// <summary>Returns false when this ID was counted before.</summary>
    public bool IncrementStatOnce(string key, string uniqueId, float amount = 1)
    {
        if (!m_statsModel.TryMarkCounted(key, uniqueId)) return false;
        IncrementStat(key, amount);
        return true;
    }

    void Change(string key, float value)
    {
        m_statsModel.SetStat(key, value);
        m_dirtyStats.Add(key);
        OnStatChanged?.Invoke(key, value);
    }

    void SubscribeToEvents()
    {
        ScoutingManager.Instance.OnHorseBefriended += OnHorseBefriended;
        PlayerHorseManager.Instance.OnHorseAdded += OnHorseAdded;
        PlayerHorseManager.Instance.OnHorseLeveledUpEvent += OnHorseLeveledUp;
        TimeTrialManager.Instance.OnTimeTrialCompleted += OnTimeTrialCompleted;
        BarrelRacingManager.Instance.OnBarrelRacingFlowCompleted += OnBarrelRaceCompleted;
        FlagChaseManager.Instance.OnFlagChaseCompleted += OnFlagChaseCompleted;
        DressUpCompManager.Instance.OnSubmittedCompCollected += OnDressUpCompCollected;
        Inventory.Instance.OnHorseCosmeticAcquired += OnHorseCosmeticAcquired;
        Inventory.Instance.OnAvatarCosmeticAcquired += OnAvatarCosmeticAcquired;
        TradingManager.Instance.OnTradeCompleted += OnTradeCompleted;
        PickupManager.OnPickupCollected += OnPickupCollected;
        HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp += OnTraitLevelUp;
        StoryManager.Instance.OnChapterCompleted += OnChapterCompleted;
    }

    void OnHorseBefriended(ScoutedHorse horse) => IncrementStat(StatKeys.Rescued);
    void OnHorseAdded(PlayerHorseModel horse) => IncrementStat(StatKeys.Added);
    void OnHorseLeveledUp(PlayerHorseModel horse, int previous, int level) => SetStatMax(StatKeys.MaxBondLevel, level);
    void OnTimeTrialCompleted(TimeTrialDef trial, int starIncrements) => OnEventCompleted(StatKeys.TimeTrial, starIncrements);
    void OnBarrelRaceCompleted(BarrelRaceDef course, int starIncrements) => OnEventCompleted(StatKeys.BarrelRace, starIncrements);
    void OnFlagChaseCompleted(FlagChaseRaceDef course, int starIncrements) => OnEventCompleted(StatKeys.FlagChase, starIncrements);

    void OnDressUpCompCollected(DressUpCompsModel.SubmittedDressUpComp entry, int starIncrements)
    {
        OnEventCompleted(StatKeys.StyleEvent, starIncrements);
        if (starIncrements >= STAR_INCREMENTS_8_STARS) IncrementStat(StatKeys.EightStarShows);
    }

    void OnTradeCompleted(TradeDef trade) => IncrementStat(StatKeys.Trades);
    void OnPickupCollected(PickupItem item, int amount, int increase) => IncrementStat(StatKeys.Ingredients, amount);
    void OnTraitLevelUp(PlayerHorseModel horse, int trait) => SetStatMax(StatKeys.MaxTraitLevel, horse.Traits[trait].TraitLevel);
    void OnChapterCompleted(int chapter) => SetStatMax(StatKeys.HighestChapter, chapter);

    void OnEventCompleted(string type, int starIncrements)
    {
        IncrementStat(StatKeys.EventsCompleted);
        IncrementStat(StatKeys.EventCompleted(type));
        if (starIncrements < STAR_INCREMENTS_MAX) return;
        IncrementStat(StatKeys.EventMaxed(type));
        IncrementStat(StatKeys.EventsMaxed);
    }

    void OnHorseCosmeticAcquired(HorseCosmeticDef cosmetic)
    {
        if (cosmetic.Rarity == Rarity.Default || !s_trackedHorseSlots.Contains(cosmetic.Slot)) return;
        IncrementStat(StatKeys.CosmeticsAdded);
        IncrementStat(StatKeys.HorseCosmeticsAdded);
        IncrementStat(StatKeys.HorseCosmeticAdded(cosmetic.Slot));
    }

    void OnAvatarCosmeticAcquired(AvatarCosmeticDef cosmetic)
    {
        if (cosmetic.Rarity == Rarity.Default || !s_trackedAvatarSlots.Contains(cosmetic.Slot)) return;
        IncrementStat(StatKeys.CosmeticsAdded);
        IncrementStat(StatKeys.AvatarCosmeticsAdded);
        IncrementStat(StatKeys.AvatarCosmeticAdded(cosmetic.Slot));
    }

    async Task EndOfFrameLoop()
    {
        while (true)
        {
            await Loop.EndOfFrame(DestroyToken);
            if (m_dirtyStats.Count > 0) ProcessDirtyStats();
        }
    }

    void ProcessDirtyStats()
    {
        foreach (string key in m_dirtyStats)
        {
            if (!m_actionLookup.TryGetValue(key, out var actions)) continue;
            float value = GetStat(key);
            foreach (var action in actions) action.OnStatChanged(value);
        }
        m_dirtyStats.Clear();
    }

    async Task InitialiseAchievementActionsAsync(StatActionCollection actions)
    {
        if (PlatformManager.Instance.GetService<IAchievementService>() is not { } service)
        {
            Log.Info(LogID.STATS, "Achievement service is null — skipping action initialization");
            return;
        }
        foreach (var action in actions.Actions)
        {
            await action.InitialiseAsync(service, GetStat(action.StatKey));
            RestartFlowHandler.CancelToken.ThrowIfCancellationRequested();
        }
        Log.Info(LogID.STATS, "All achievement actions initialised");
    }
}
