using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>Manages time trials for the menus: available trials, scores and rewards. TimeTrialToyManager controls the run itself.</summary>
sealed partial class TimeTrialManager : SceneSingleton<TimeTrialManager>, ISingletonInitialiser
{
    /// <summary>Scores in fifths of stars. In a trial with a countdown, the finish earns at least TARGET_TIME_STAR_SCORE.</summary>
    public const int MAX_STAR_SCORE = 50, TARGET_TIME_STAR_SCORE = 25, BONUS_STAR_SCORE = 25, MIN_STAR_SCORE = 1;
    public const int INCREMENTS_PER_STAR = 5, TIME_TRIAL_COUNT = 3;
    /// <summary>The conversation about levels that follows a trial of the first hour.</summary>
    public const string FIRST_EXIT_CONVERSATION = "main.ch00.m04.impact_level_intro";

    readonly AssetBundlePreloadScope m_assetBundleScope = new("TimeTrialUIBundleScope");

    /// <summary>In a countdown each gate adds time; with a target time the elapsed time is measured.</summary>
    public enum TimeTrialTypes { UNKNOWN = -1, TargetTime = 1, Countdown = 2 }

    /// <summary>Raised when the available trials have changed.</summary>
    public event Action? OnTimeTrialsRefreshed;
    /// <summary>Raised when the reward is given. Arguments: the trial, and the score in fifths of stars.</summary>
    public event Action<TimeTrialDef, int>? OnTimeTrialCompleted;

    public TimeTrialUIDatabase UIDatabase { get; } = new();
    /// <summary>The selected or current trial.</summary>
    public TimeTrialDef CurrentTrialDef { get; set; } = new();
    public TimeTrialTypes CurrentTrialType { get; internal set; } = TimeTrialTypes.UNKNOWN;
    /// <summary>An offset for the routes of all courses.</summary>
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

    /// <summary>Returns null and logs an error for an unknown trial.</summary>
    public TimeTrialUIDatabase.TimeTrialUIDef? GetTrackUIDef(string trialID) => UIDatabase.GetDef(trialID);

    /// <summary>Data about a run, for analytics. Times are in milliseconds.</summary>
    public sealed class TimeTrialRecord
    {
        public WholePosition EndPosition { get; set; }
        public int ElapsedTime { get; set; }
        /// <summary>The remaining time of a countdown.</summary>
        public int RemainingTime { get; set; }
        public int TotalCheckpoints { get; set; }
        /// <summary>-1 before the first gate.</summary>
        public int LastCheckpointReachedID { get; set; } = -1;
        public int NumFastTurns { get; set; }
    }
}
