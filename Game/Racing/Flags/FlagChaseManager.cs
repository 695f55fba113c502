using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// The flag chases as seen from the menus: which courses are on offer, what a run is worth, the player's rank, and where a race leads.
/// The run itself is the FlagChaseToyManager's.
/// </summary>
sealed partial class FlagChaseManager : SceneSingleton<FlagChaseManager>, ISingletonInitialiser, IRaceOffer
{
    /// <summary>Ten stars of five.</summary>
    public const int MAX_STAR_INCREMENTS = 50, INCREMENTS_PER_STAR = 5, STARS_PER_COURSE = 10;

    public const string
        FTUE_RACE_ONE_ID = "FlagChase_RaceOne_Complete",
        FTUE_RACE_TWO_ID = "FlagChase_RaceTwo_Complete",
        FTUE_RACE_THREE_ID = "FlagChase_RaceThree_Complete",
        FTUE_FINAL_STEP_ID = "FlagChase_FinalConvo";

    static readonly string[] s_ftueCourseIDs = ["follow_the_flags", "count_the_flags", "colours_on"];

    readonly AssetBundlePreloadScope m_assetBundleScope = new("RacingBundleScope");
    bool m_isPlaying;

    /// <summary>Other courses are on offer.</summary>
    public event Action? OnAvailableCoursesRefreshed;
    /// <summary>Given the race and the fifths of stars, when the reward is given.</summary>
    public event Action<FlagChaseRaceDef, int>? OnFlagChaseCompleted;

    /// <summary>What the third lesson asks the horse to wear.</summary>
    public string FTUETagListID { get; init; } = "flag_lesson";

    /// <summary>The course that is ridden, or will be.</summary>
    public CourseData CurrentCourseData { get; set; } = new(new());
    /// <summary>The race that is ridden, or will be; null for none.</summary>
    public string? CurrentRaceID => CurrentCourseData.Race.RaceID is { Length: > 0 } id ? id : null;

    /// <summary>The player has gone into a race, and is not back from it.</summary>
    public bool IsPlaying => m_isPlaying;

    ARaceModel IRaceOffer.Progress => Model;
    bool IRaceOffer.IsLearned => IsFlagChaseFTUECompleted();

    static FlagChaseModel Model => GameState.Instance.FlagChasesModel;
    static FlagChaseSettings Settings => BalancingSettings.Instance.FlagChaseSettings;
    static FlagChaseTable Table => BalancingManager.Get<FlagChaseTable>();
    static PlayerHorseModel? RidingHorse => PlayerHorseManager.Instance.GetCurrentRidingHorse();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise RacingManager finished");
        m_assetBundleScope.AddAssetBundle(RaceCourseDatabase.Bundle);
        m_assetBundleScope.LoadAssetBundles().Forget();
        NPCCommunityManager.Instance.OnEventChanged += RefreshAvailableRaces;
        MainHubScreen.OnMainHubEnter += OnMainHubEnter;
        m_coursesCachedByDifficulty = null;
        FlagChaseCommands.Add();
        return Task.FromResult(true);
    }

    protected override void OnDestroy()
    {
        m_assetBundleScope.UnloadAssetBundles();
        if (NPCCommunityManager.Exists) NPCCommunityManager.Instance.OnEventChanged -= RefreshAvailableRaces;
        MainHubScreen.OnMainHubEnter -= OnMainHubEnter;
        base.OnDestroy();
    }

    /// <summary>Whether the player has had the three lessons.</summary>
    /// <param name="includeFinalConvo">And has been told so.</param>
    public bool IsFlagChaseFTUECompleted(bool includeFinalConvo = false) =>
        HxTutorialManager.Instance.IsTutorialCompleted(includeFinalConvo ? FTUE_FINAL_STEP_ID : FTUE_RACE_THREE_ID);

    /// <summary>Which lesson it is, from 0; -1 for none.</summary>
    public static int GetFTUECourseIndex(string courseID) => Array.IndexOf(s_ftueCourseIDs, courseID);

    /// <summary>A lesson, from 0; null when there is no such race.</summary>
    public CourseData? GetFTUECourseData(int raceIndex) => Table.GetRaceByID(s_ftueCourseIDs[raceIndex], Difficulties.Easy) is { } race
        ? new(race, raceIndex == 2 ? BalancingManager.Get<TagListTable>().Get(FTUETagListID) : null) : null;

    /// <summary>Who leaves in the middle of the lessons finds them as they were.</summary>
    public void TryResetFTUEState()
    {
        if (!IsFlagChaseFTUECompleted(includeFinalConvo: true) && !m_isPlaying) HxTutorialManager.Instance.ResetCachedTutorialIDs();
    }

    /// <summary>A reminder may lead home out of the middle of a race.</summary>
    void OnMainHubEnter()
    {
        m_isPlaying = false;
        TryResetFTUEState();
    }

    /// <summary>A race as it is offered and ridden.</summary>
    /// <param name="TagList">What its event asks the horse to wear; null without one.</param>
    /// <param name="IsCustomRace">It belongs to the story.</param>
    /// <param name="AIDifficultyAdjustment">By how many ranks the rivals ride better than the race's own.</param>
    public sealed record CourseData(FlagChaseRaceDef Race, TagListDef? TagList = null, bool IsCustomRace = false,
        string? NameOverride = null, int AIDifficultyAdjustment = 0)
    {
        public bool IsSubscriberCourse => !IsCustomRace && Race.IsSubscriberOnly;

        public int GetAdjustedAIDifficulty() => AIDifficultyAdjustment == 0 ? (int)Race.Difficulty
            : Math.Clamp((int)Race.Difficulty + AIDifficultyAdjustment, (int)Difficulties.Easy, (int)Difficulties.VeryHard);
    }

    /// <summary>What happened in one run.</summary>
    public sealed class FlagChaseRecord
    {
        public WholePosition EndPosition { get; set; }
        /// <summary>In milliseconds, like the time at the last flag.</summary>
        public int ElapsedTime { get; set; }
        public int TotalCheckpoints { get; init; }
        /// <summary>Counted from 1; -1 before the first.</summary>
        public int LastCheckpointReachedID { get; set; } = -1;
        public int NumFastTurns { get; set; }
        public int TimeAtLastCheckpoint { get; set; }
    }
}
