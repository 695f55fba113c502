using Quorvik.Analytics;
using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>
/// Listens to events of the features and reports them, so that the features don't depend on analytics. Also keeps lifetime counters.
/// </summary>
sealed partial class HxQemTracking : SimpleSingleton<HxQemTracking>, ISingletonInitialiser<HxAnalytics, GameSaveManager>
{
    const string LevelStarts = "ov:LevelStarts", LevelEnds = "ov:LevelEnds", PlayerProgress = "ov:PlayerProgress",
        WorldProgress = "ov:WorldProgress", PurchaseCurrency = "ov:PurchaseCurrency";

    public FirstRideCheck FirstRides { get; } = new();
    /// <summary>How often the player has tried something on since the wardrobe was opened.</summary>
    public int AvatarCustomizationTaps { get; private set; }
    /// <summary>How many horses the player looked at before choosing the first one.</summary>
    public int HorseSelectionTaps { get; private set; }
    /// <summary>From the last competition that the player entered.</summary>
    public int LastDressUpStarIncrements { get; private set; }

    static IAnalyticsStorage? Storage => HxAnalytics.Instance.Storage;

    public Task<bool> Initialise(HxAnalytics analytics, GameSaveManager gameSaveManager)
    {
        Listen();
        Storage?.SetInt(PlayerProgress, GameState.Instance.ClosetXP.ClosetLevel);
        Storage?.SetInt(WorldProgress, GameState.Instance.PlayerXP.PlayerLevel);
        Storage?.SetString(PurchaseCurrency, RegionalCurrency.Of(App.Language));
        Log.Info(LogID.BOOT, "Initialise HxQemTracking finished");
        return Task.FromResult(true);
    }

    /// <summary>A restart creates a new tracker, so this one must stop listening.</summary>
    public override void Dispose()
    {
        StopListening();
        base.Dispose();
    }

    public void IncrementLevelStart() => Storage?.IncrementInt(LevelStarts, 1);
    public void IncrementLevelEnd() => Storage?.IncrementInt(LevelEnds, 1);
    public void IncrementDaysActiveSubscribed() => Storage?.IncrementInt(Hx.Analytics.HxParameterIDs.DaysActiveSubscribed, 1);
    public void IncrementDaysSubscribed(int amount) => Storage?.IncrementInt(Hx.Analytics.HxParameterIDs.DaysSubscribed, amount);

    public void ResetAvatarCosmeticTaps() => AvatarCustomizationTaps = 0;
    public void IncrementAvatarCosmeticTaps() => AvatarCustomizationTaps++;
    public void ResetHorseSelectionTaps() => HorseSelectionTaps = 0;
    public void IncrementHorseSelectionTaps() => HorseSelectionTaps++;

    static void OnFlowStateChanged() => HxAnalytics.CTAEvent.CurrentFlowState = HxWindow.TopWindow?.Owner.Name ?? "";
    static void OnClosetLevelUp(int before, int level) => Storage?.SetInt(PlayerProgress, level);
    static void OnPlayerLevelUp(int before, int level) => Storage?.SetInt(WorldProgress, level);

    void Listen()
    {
        ScoutingManager.Instance.OnHorseRemoval += OnHorseRemoval;
        ScoutingManager.Instance.OnHorseCreation += OnHorseCreation;
        ScoutingManager.Instance.OnHorseTracked += OnHorseTracked;
        PlayerHorseManager.Instance.OnHorseRemoval += OnHorseRemoval;
        OfferManager.Instance.OnHorseCreation += OnHorseCreation;
        DressUpCompManager.Instance.OnCompSubmitted += OnCompSubmitted;
        MissionTasksManager.Instance.OnMissionObjectiveTaskComplete += OnMissionObjectiveTaskComplete;
        MissionTasksManager.Instance.OnMissionObjectiveComplete += OnMissionObjectiveComplete;
        MissionTasksManager.Instance.OnMissionCreated += OnMissionStart;
        DailyMissionsManager.Instance.OnDailyMissionClaimed += OnDailyMissionClaimed;
        RehabManager.Instance.OnHorseRehabComplete += OnHorseRehabComplete;
        CorrallingManager.OnHorseCorrallingStartedEvent += OnHorseCorrallingStarted;
        CorrallingManager.OnHorseCorrallingFinishedEvent += OnHorseCorrallingFinished;
        CorrallingManager.OnHorseCorrallingResetEvent += OnHorseCorrallingReset;
        ClosetXPManager.Instance.OnClosetLeveledUp += OnClosetLevelUp;
        PlayerXPManager.Instance.OnPlayerLeveledUp += OnPlayerLevelUp;
        FlowManager.Instance.OnTransitionCompleted += OnFlowStateChanged;
        GameManager.OnGameplayStart += FirstRides.OnGameplayStart;
        HorseTraitLevelUpTasksManager.Instance.OnTraitLevelUp += OnTraitLevelUp;
    }

    /// <summary>Other managers end together with this one; events of longer-lived objects are unsubscribed here.</summary>
    void StopListening()
    {
        CorrallingManager.OnHorseCorrallingStartedEvent -= OnHorseCorrallingStarted;
        CorrallingManager.OnHorseCorrallingFinishedEvent -= OnHorseCorrallingFinished;
        CorrallingManager.OnHorseCorrallingResetEvent -= OnHorseCorrallingReset;
        if (FlowManager.Exists) FlowManager.Instance.OnTransitionCompleted -= OnFlowStateChanged;
        GameManager.OnGameplayStart -= FirstRides.OnGameplayStart;
        FirstRides.StopFollowingInput();
    }
}
