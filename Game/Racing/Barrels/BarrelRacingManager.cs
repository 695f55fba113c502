using Quorvik.Assets;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

/// <summary>
/// Manages barrel races for the menus: available courses, scores and rewards. BarrelRacingToyManager controls the race itself.
/// </summary>
sealed partial class BarrelRacingManager() : ARaceManager<BarrelRacingManager, BarrelRaceDef, BarrelRacingManager.CourseData>(
    GameMode.BarrelRacing, "BarrelRacingSelectScreen", "BarrelRacingBundleScope", BarrelRacesDatabase.Bundle)
{
    public const int STAR_INCREMENTS_REQUIRED_FOR_WIN = 25;

    public const string
        FTUE_COURSE_ONE_ID = "BarrelRace_FTUECourseOne_Complete",
        FTUE_COURSE_TWO_ID = "BarrelRace_PauseToForceHardTurn",
        FTUE_COURSE_THREE_ID = "BarrelRace_FTUECourseThree_Complete",
        FTUE_FINAL_STEP_ID = "BarrelRace_FinalConvo";

    static readonly string[] s_ftueCourseIDs = ["onboarding_course_01", "onboarding_course_02", "onboarding_course_03"];

    public delegate void BarrelRaceCompletedHandler(BarrelRaceDef course, int starIncrements);

    /// <summary>Raised when a run has ended, before its score is computed.</summary>
    public event Action? OnBarrelRaceComplete;
    /// <summary>Raised when the same course is started again.</summary>
    public event Action? OnBarrelRaceRestarted;
    /// <summary>Raised when the reward of a run was given, even if the run was lost.</summary>
    public event BarrelRaceCompletedHandler? OnBarrelRacingFlowCompleted;

    /// <summary>While it is true, the countdown doesn't start; used by tutorials.</summary>
    public static bool DelayCountdownFlag { get; set; }

    /// <summary>The tags for the horse's tack in the third tutorial race.</summary>
    public string FTUETagListID { get; init; } = "barrel_lesson";
    public BarrelRacesDatabase BarrelRacesDatabase { get; } = new();

    public override bool IsLearned => IsBarrelRacingFTUECompleted();
    protected override ARaceModel Progress => Model;
    protected override ARaceSettings Numbers => BalancingSettings.Instance.BarrelRacing;
    protected override IReadOnlyList<BarrelRaceDef> Rows => Table.Rows;
    protected override RecordList<string> Offered => Model.AvailableBarrelRaces;
    protected override ReadOnlySpan<BarrelRaceUnavailableReason> Reasons =>
    [
        BarrelRaceUnavailableReason.LocationLocked, BarrelRaceUnavailableReason.NotEnoughStars, BarrelRaceUnavailableReason.RankTooLow,
        BarrelRaceUnavailableReason.SubscriberLocked,
    ];

    static BarrelRacingModel Model => GameState.Instance.BarrelRacingModel;
    static BarrelRacesTable Table => BalancingManager.Get<BarrelRacesTable>();

    public override Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialising BarrelRacingManager");
        BarrelRaceCommands.Add();
        return base.Initialise();
    }

    /// <summary>Whether the player has completed the three tutorial races.</summary>
    /// <param name="includeFinalConvo">Whether the conversation after them must be complete, too.</param>
    public bool IsBarrelRacingFTUECompleted(bool includeFinalConvo = false) =>
        HxTutorialManager.Instance.IsTutorialCompleted(includeFinalConvo ? FTUE_FINAL_STEP_ID : FTUE_COURSE_THREE_ID);

    /// <summary>The index of the tutorial race; -1 for other races.</summary>
    public static int GetFTUECourseIndex(string courseID) => Array.IndexOf(s_ftueCourseIDs, courseID);

    public override void TryResetFTUEState()
    {
        if (!IsBarrelRacingFTUECompleted() && !IsPlaying) HxTutorialManager.Instance.ResetCachedTutorialIDs();
    }

    /// <summary>Replaces the courses first if their time is over.</summary>
    public List<CourseData> GetCurrentAvailableCourses()
    {
        TryRefreshRaceIDs();
        var courses = new List<CourseData>();
        foreach (string id in Offered) courses.Add(new(Table.Get(id) ?? new(), TagListAt(courses.Count)));
        return courses;
    }

    public IReadOnlyList<string> GetCurrentAvailableRaceIDs() => Offered;
    public IReadOnlyList<string> GetAssignedTagListIDs() => Model.AssignedTagLists;

    /// <summary>The courses don't change before the tutorials are complete.</summary>
    public override void TryRefreshRaceIDs()
    {
        if (IsLearned) base.TryRefreshRaceIDs();
    }

    protected override CourseData CourseOf(BarrelRaceDef course) => new(course);
    /// <summary>During the tutorials, tag lists exist before there are available courses.</summary>
    protected override int CountOfTagLists() => Model.AssignedTagLists.Count == 0 ? Numbers.AvailableCourses : Offered.Count;

    [AtStart]
    static void Reset() => DelayCountdownFlag = false;

    public sealed record CourseData(BarrelRaceDef Definition, TagListDef? TagList = null)
        : ARaceCourse<BarrelRaceDef>(Definition, TagList)
    {
        public override string Name => HxStringHelpers.GetBarrelRaceName(Definition.BarrelRacingID, translated: true);
        public override SpriteResourceField? Picture =>
            BarrelRacingManager.Instance.BarrelRacesDatabase.GetCourseImage(Definition.BarrelRacingID);
        public override BestRun? Best =>
            Model.GetBarrelRace(Definition.BarrelRacingID, (int)Definition.Difficulty) is { } best
                ? new(BestStarIncrements(Definition), best.TimeTakenMsec / 1000f) : null;
    }

    /// <summary>Data about a run, for analytics.</summary>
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
