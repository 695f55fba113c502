using Quorvik.Assets;
using Quorvik.Core;
using Quorvik.Core.Logging;

/// <summary>
/// The barrel races as seen from the menus: which courses are on offer, what a run is worth, the player's rank, and where a race leads.
/// The run itself is the BarrelRacingToyManager's.
/// </summary>
sealed partial class BarrelRacingManager : SceneSingleton<BarrelRacingManager>, ISingletonInitialiser, IRaceOffer
{
    public const int STAR_INCREMENTS_REQUIRED_FOR_WIN = 25;
    /// <summary>Ten stars of five.</summary>
    public const int MAX_STAR_INCREMENTS = 50, INCREMENTS_PER_STAR = 5, STARS_PER_COURSE = 10;

    public const string
        FTUE_COURSE_ONE_ID = "BarrelRace_FTUECourseOne_Complete",
        FTUE_COURSE_TWO_ID = "BarrelRace_PauseToForceHardTurn",
        FTUE_COURSE_THREE_ID = "BarrelRace_FTUECourseThree_Complete",
        FTUE_FINAL_STEP_ID = "BarrelRace_FinalConvo";

    static readonly string[] s_ftueCourseIDs = ["onboarding_course_01", "onboarding_course_02", "onboarding_course_03"];

    readonly AssetBundlePreloadScope m_assetBundleScope = new("BarrelRacingBundleScope");
    bool m_isPlaying;

    public delegate void BarrelRaceCompletedHandler(BarrelRaceDef course, int starIncrements);

    /// <summary>Other courses are on offer.</summary>
    public event Action? OnAvailableCoursesRefreshed;
    /// <summary>A run has ended; it is not scored yet.</summary>
    public event Action? OnBarrelRaceComplete;
    /// <summary>The same course begins anew.</summary>
    public event Action? OnBarrelRaceRestarted;
    /// <summary>What a run has earned is given; it may have been lost.</summary>
    public event BarrelRaceCompletedHandler? OnBarrelRacingFlowCompleted;

    /// <summary>While this is set, no race begins to count down: somebody still has something to say.</summary>
    public static bool DelayCountdownFlag { get; set; }

    /// <summary>What the third lesson asks the horse to wear.</summary>
    public string FTUETagListID { get; init; } = "barrel_lesson";
    public BarrelRacesDatabase BarrelRacesDatabase { get; } = new();

    /// <summary>The course that is ridden, or will be.</summary>
    public CourseData CurrentCourseData { get; set; } = new(new());

    /// <summary>The player has gone into a race, and is not back from it.</summary>
    public bool IsPlaying => m_isPlaying;

    ARaceModel IRaceOffer.Progress => Model;
    bool IRaceOffer.IsLearned => IsBarrelRacingFTUECompleted();

    static BarrelRacingModel Model => GameState.Instance.BarrelRacingModel;
    static BarrelRacingSettings Settings => BalancingSettings.Instance.BarrelRacing;
    static BarrelRacesTable Table => BalancingManager.Get<BarrelRacesTable>();
    static PlayerHorseModel? RidingHorse => PlayerHorseManager.Instance.GetCurrentRidingHorse();

    public Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialising BarrelRacingManager");
        m_assetBundleScope.AddAssetBundle(BarrelRacesDatabase.Bundle);
        m_assetBundleScope.LoadAssetBundles().Forget();
        NPCCommunityManager.Instance.OnEventChanged += RefreshAvailableRaces;
        MainHubScreen.OnMainHubEnter += OnMainHubEnter;
        m_coursesCachedByDifficulty = null;
        BarrelRaceCommands.Add();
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
    public bool IsBarrelRacingFTUECompleted(bool includeFinalConvo = false) =>
        HxTutorialManager.Instance.IsTutorialCompleted(includeFinalConvo ? FTUE_FINAL_STEP_ID : FTUE_COURSE_THREE_ID);

    /// <summary>Which lesson it is, from 0; -1 for none.</summary>
    public static int GetFTUECourseIndex(string courseID) => Array.IndexOf(s_ftueCourseIDs, courseID);

    /// <summary>Who leaves in the middle of the lessons finds them as they were.</summary>
    public void TryResetFTUEState()
    {
        if (!IsBarrelRacingFTUECompleted() && !m_isPlaying) HxTutorialManager.Instance.ResetCachedTutorialIDs();
    }

    /// <summary>A reminder may lead home out of the middle of a race.</summary>
    void OnMainHubEnter()
    {
        m_isPlaying = false;
        TryResetFTUEState();
    }

    [AtStart]
    static void Reset() => DelayCountdownFlag = false;

    /// <summary>A course as it is offered and ridden.</summary>
    /// <param name="TagList">What its event asks the horse to wear; null without one.</param>
    public sealed record CourseData(BarrelRaceDef Definition, TagListDef? TagList = null);

    /// <summary>What happened in one run.</summary>
    public sealed class BarrelRacingRecord
    {
        public WholePosition EndPosition { get; set; }
        /// <summary>In milliseconds, like the times at each ring.</summary>
        public int ElapsedTime { get; set; }
        public int NumFastTurns { get; set; }
        public int NumBarrelFails { get; set; }
        public int NumPickUps { get; set; }
        public List<int> CheckpointTimes { get; } = [];
    }
}
