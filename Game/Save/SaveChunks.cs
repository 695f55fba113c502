using Hx.Store.Preorder;
using Quorvik.Core.KVS;

/// <summary>The parts of a saved game. The file contains these numbers.</summary>
enum SaveChunk
{
    PlayerState = 1, Horse, Progress, Inventory, Tasks, Utils, EnergyAndTimers, Scouting, TimeTrials = 10, DressUpComps, DailyLogIn, Store,
    FlagChase, WorldState, BarrelRacing, Collection, Stats,
}

/// <summary>The records of a part. All of them must be present; otherwise the whole part counts as damaged.</summary>
abstract class SaveChunkModel : ARecord, IChunkInit
{
    public void Init()
    {
        if (IsIncomplete) throw new InvalidDataException("A part of the save is missing.");
    }
}

sealed class PlayerStateSaveChunk : AKVSChunk<PlayerStateSaveChunkModel>;

sealed class PlayerStateSaveChunkModel : SaveChunkModel
{
    [Saved] public PlayerStateModel PlayerState { get; } = new();
    [Saved] public AvatarModel PlayerAvatar { get; } = new();
}

sealed class PlayerStateModel : ARecord
{
    /// <summary>The version before the game has started for the first time.</summary>
    public const int NeverPlayed = -1;

    /// <summary>The version of the saved data.</summary>
    [Saved] public int SerialisedVersion { get; set => Set(ref field, value); } = NeverPlayed;
}

sealed class HorseSaveChunk : AKVSChunk<HorseSaveChunkModel>;

sealed class HorseSaveChunkModel : SaveChunkModel
{
    [Saved] public PlayerHorseCollectionModel PlayerHorseCollection { get; } = new();
    [Saved] public HorseStallsModel HorseStalls { get; } = new();
    [Saved] public HorseRehabModel HorseRehab { get; } = new();
    [Saved("m_horseStableHand")] public HorseStableHandModel StableHand { get; } = new();
    [Saved] public GlobalHorseBondModel GlobalHorseBondInfo { get; } = new();
}

sealed class ProgressSaveChunk : AKVSChunk<ProgressSaveChunkModel>;

sealed class ProgressSaveChunkModel : SaveChunkModel
{
    [Saved] public StoryProgressModel StoryProgress { get; } = new();
    [Saved] public PlayerXPModel PlayerXP { get; } = new();
    [Saved] public ClosetXPModel ClosetXP { get; } = new();
    [Saved] public TutorialsModel Tutorials { get; } = new();
    [Saved] public UnlocksModel UnlockedLocations { get; } = new();
}

sealed class InventorySaveChunk : AKVSChunk<InventorySaveChunkModel>;

sealed class InventorySaveChunkModel : SaveChunkModel
{
    [Saved] public InventoryModel Inventory { get; } = new();
    [Saved] public StickerModel Stickers { get; } = new();
    [Saved] public UnpaidRaceModel UnpaidRace { get; } = new();
}

sealed class TasksSaveChunk : AKVSChunk<TasksSaveChunkModel>;

sealed class TasksSaveChunkModel : SaveChunkModel
{
    [Saved("m_rehabPlayerTasks")] public PlayerTasksModel MissionPlayerTasks { get; } = new();
    [Saved("m_dailyPlayerTasks")] public PlayerTasksModel DailyMissionPlayerTasks { get; } = new();
    [Saved] public PlayerTasksModel TraitLevelUpPlayerTasks { get; } = new();
}

sealed class UtilsSaveChunk : AKVSChunk<UtilsSaveChunkModel>;

sealed class UtilsSaveChunkModel : SaveChunkModel
{
    [Saved] public StringReplacementsModel StringReplacements { get; } = new();
    [Saved] public RateGameModel RateGame { get; } = new();
}

sealed class EnergyAndTimersSaveChunk : AKVSChunk<EnergyAndTimersSaveChunkModel>;

sealed class EnergyAndTimersSaveChunkModel : SaveChunkModel
{
    [Saved] public EnergyModel Energy { get; } = new();
    [Saved] public TimeKeeperModel TimeKeeper { get; } = new();
}

sealed class ScoutingSaveChunk : AKVSChunk<ScoutingSaveChunkModel>;

sealed class ScoutingSaveChunkModel : SaveChunkModel
{
    [Saved] public ScoutingSessionModel ScoutingSession { get; } = new();
}

sealed class TimeTrialsSaveChunk : AKVSChunk<TimeTrialsSaveChunkModel>;

sealed class TimeTrialsSaveChunkModel : SaveChunkModel
{
    [Saved] public TimeTrialsModel TimeTrials { get; } = new();
}

sealed class DressUpCompsSaveChunk : AKVSChunk<DressUpCompsSaveChunkModel>;

sealed class DressUpCompsSaveChunkModel : SaveChunkModel
{
    [Saved] public DressUpCompsModel DressUpComps { get; } = new();
}

sealed class DailyLogInSaveChunk : AKVSChunk<DailyLogInSaveChunkModel>;

sealed class DailyLogInSaveChunkModel : SaveChunkModel
{
    [Saved("m_dailyLogInCalendars")] public DailyLoginCalendarsModel DailyCalendarsProgress { get; } = new();
    [Saved] public DailyMissionsModel DailyMissions { get; } = new();
}

sealed class StoreSaveChunk : AKVSChunk<StoreSaveChunkModel>;

sealed class StoreSaveChunkModel : SaveChunkModel
{
    [Saved] public OffersModel Offers { get; } = new();
    [Saved] public SubscriptionModel Subscriptions { get; } = new();
    [Saved] public PurchaseModel Purchases { get; } = new();
    [Saved("m_preorder")] public PreorderModel Preorders { get; } = new();
}

sealed class FlagChaseSaveChunk : AKVSChunk<FlagChaseSaveChunkModel>;

sealed class FlagChaseSaveChunkModel : SaveChunkModel
{
    [Saved] public FlagChaseModel FlagChases { get; } = new();
}

sealed class WorldStateSaveChunk : AKVSChunk<WorldStateSaveChunkModel>;

sealed class WorldStateSaveChunkModel : SaveChunkModel
{
    [Saved("m_WorldState")] public WorldStateModel WorldState { get; } = new();
}

sealed class BarrelRacingSaveChunk : AKVSChunk<BarrelRacingSaveChunkModel>;

sealed class BarrelRacingSaveChunkModel : SaveChunkModel
{
    [Saved("m_flagChases")] public BarrelRacingModel BarrelRacing { get; } = new();
}

sealed class CollectionSaveChunk : AKVSChunk<CollectionSaveChunkModel>;

sealed class CollectionSaveChunkModel : SaveChunkModel
{
    [Saved] public CollectionModel Collection { get; } = new();
}

sealed class StatsSaveChunk : AKVSChunk<StatsSaveChunkModel>;

sealed class StatsSaveChunkModel : SaveChunkModel
{
    [Saved] public StatsModel Stats { get; } = new();
}
