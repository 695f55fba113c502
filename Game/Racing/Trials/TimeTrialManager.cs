using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// The time trials as seen from the menus: which are on offer, what a run is worth, and where it leads. The run itself is the
/// TimeTrialToyManager's.
/// </summary>
sealed partial class TimeTrialManager : SceneSingleton<TimeTrialManager>, ISingletonInitialiser
{
    /// <summary>Most star increments, five to a star; half of them for reaching the finish at all.</summary>
    public const int MAX_STAR_SCORE = 50, TARGET_TIME_STAR_SCORE = 25, BONUS_STAR_SCORE = 25, MIN_STAR_SCORE = 1;
    public const int INCREMENTS_PER_STAR = 5, TIME_TRIAL_COUNT = 3;

    readonly AssetBundlePreloadScope m_assetBundleScope = new("TimeTrialUIBundleScope");

    /// <summary>In a countdown each gate gives some time back; against a target time the clock counts up.</summary>
    public enum TimeTrialTypes { UNKNOWN = -1, TargetTime = 1, Countdown = 2 }

    /// <summary>Other trials are on offer.</summary>
    public event Action? OnTimeTrialsRefreshed;
    /// <summary>Given the trial and its star increments, when the reward is given.</summary>
    public event Action<TimeTrialDef, int>? OnTimeTrialCompleted;

    public TimeTrialUIDatabase UIDatabase { get; } = new();
    /// <summary>The trial that is ridden, or will be.</summary>
    public TimeTrialDef CurrentTrialDef { get; set; } = new();
    public TimeTrialTypes CurrentTrialType { get; internal set; } = TimeTrialTypes.UNKNOWN;
    /// <summary>By which every course is shifted.</summary>
    public Vector3 TrailLineOffset { get; init; }

    static TimeTrialsModel Model => GameState.Instance.TimeTrialsModel;
    static TimeTrialSettings Settings => BalancingSettings.Instance.TimeTrial;
    static TimeTrialTable Table => BalancingManager.Get<TimeTrialTable>();
    static PlayerHorseModel? RidingHorse => PlayerHorseManager.Instance.GetCurrentRidingHorse();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise TimeTrialManager finished");
        m_assetBundleScope.AddAssetBundle(TimeTrialDatabase.Bundle);
        m_assetBundleScope.LoadAssetBundles().Forget();
        CurrentTrialType = TimeTrialTypes.Countdown;
        TimeTrialCommands.Add();
        return Task.FromResult(true);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_assetBundleScope.UnloadAssetBundles();
    }

    /// <summary>Null, with a line in the log, for a trial without pictures.</summary>
    public TimeTrialUIDatabase.TimeTrialUIDef? GetTrackUIDef(string trialID) => UIDatabase.GetDef(trialID);

    /// <summary>What happened in one run; times are milliseconds.</summary>
    public sealed class TimeTrialRecord
    {
        public WholePosition EndPosition { get; set; }
        public int ElapsedTime { get; set; }
        /// <summary>On the countdown.</summary>
        public int RemainingTime { get; set; }
        public int TotalCheckpoints { get; set; }
        /// <summary>-1 before the first gate.</summary>
        public int LastCheckpointReachedID { get; set; } = -1;
        public int NumFastTurns { get; set; }
    }
}
