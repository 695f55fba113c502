using Quorvik.Core;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

/// <summary>The flag chases as seen from the menus. The run itself is the FlagChaseToyManager's.</summary>
sealed partial class FlagChaseManager() : ARaceManager<FlagChaseManager, FlagChaseRaceDef, FlagChaseManager.CourseData>(
    GameMode.FlagChase, "FlagChaseSelectScreen", "RacingBundleScope", RaceCourseDatabase.Bundle)
{
    public const string
        FTUE_RACE_ONE_ID = "FlagChase_RaceOne_Complete",
        FTUE_RACE_TWO_ID = "FlagChase_RaceTwo_Complete",
        FTUE_RACE_THREE_ID = "FlagChase_RaceThree_Complete",
        FTUE_FINAL_STEP_ID = "FlagChase_FinalConvo";

    static readonly string[] s_ftueCourseIDs = ["follow_the_flags", "count_the_flags", "colours_on"];

    /// <summary>Given the race and the fifths of stars, when the reward is given.</summary>
    public event Action<FlagChaseRaceDef, int>? OnFlagChaseCompleted;

    /// <summary>What the third lesson asks the horse to wear.</summary>
    public string FTUETagListID { get; init; } = "flag_lesson";

    /// <summary>The race that is ridden, or will be; null for none.</summary>
    public string? CurrentRaceID => CourseID is { Length: > 0 } id ? id : null;

    public override bool IsLearned => IsFlagChaseFTUECompleted();
    protected override ARaceModel Progress => Model;
    protected override ARaceSettings Numbers => BalancingSettings.Instance.FlagChaseSettings;
    protected override IReadOnlyList<FlagChaseRaceDef> Rows => Table.Rows;
    protected override RecordList<string> Offered => Model.AvailableFlagChases;

    static FlagChaseModel Model => GameState.Instance.FlagChasesModel;
    static FlagChaseTable Table => BalancingManager.Get<FlagChaseTable>();

    public override Task<bool> Initialise()
    {
        Log.Info(LogID.BOOT, "Initialise RacingManager finished");
        FlagChaseCommands.Add();
        return base.Initialise();
    }

    /// <summary>Whether the player has had the three lessons.</summary>
    /// <param name="includeFinalConvo">And has been told so.</param>
    public bool IsFlagChaseFTUECompleted(bool includeFinalConvo = false) =>
        HxTutorialManager.Instance.IsTutorialCompleted(includeFinalConvo ? FTUE_FINAL_STEP_ID : FTUE_RACE_THREE_ID);

    /// <summary>The player has been among the first three in a race that was no lesson.</summary>
    public static bool HasWonChase =>
        Model.FlagChaseResults.Any(static best => best.Placement <= LastWinner && GetFTUECourseIndex(best.CourseID) < 0);

    /// <summary>Which lesson it is, from 0; -1 for none.</summary>
    public static int GetFTUECourseIndex(string courseID) => Array.IndexOf(s_ftueCourseIDs, courseID);

    /// <summary>A lesson, from 0; null when there is no such race.</summary>
    public CourseData? GetFTUECourseData(int raceIndex) => Table.GetRaceByID(s_ftueCourseIDs[raceIndex], Difficulties.Easy) is { } race
        ? new(race, raceIndex == 2 ? BalancingManager.Get<TagListTable>().Get(FTUETagListID) : null) : null;

    public override void TryResetFTUEState()
    {
        if (!IsFlagChaseFTUECompleted(includeFinalConvo: true) && !IsPlaying) HxTutorialManager.Instance.ResetCachedTutorialIDs();
    }

    /// <param name="IsCustomRace">It belongs to the story.</param>
    /// <param name="AIDifficultyAdjustment">By how many ranks the rivals ride better than the race's own.</param>
    public sealed record CourseData(FlagChaseRaceDef Race, TagListDef? TagList = null, bool IsCustomRace = false,
        string? NameOverride = null, int AIDifficultyAdjustment = 0) : ARaceCourse<FlagChaseRaceDef>(Race, TagList)
    {
        public override bool IsSubscriberCourse => !IsCustomRace && Race.IsSubscriberOnly;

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
