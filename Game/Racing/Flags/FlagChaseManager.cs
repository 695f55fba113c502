using Quorvik.Assets;
using Quorvik.Core.KVS;
using Quorvik.Core.Logging;

/// <summary>
/// Manages flag chases for the menus: available courses, scores and rewards. FlagChaseToyManager controls the race itself.
/// </summary>
sealed partial class FlagChaseManager() : ARaceManager<FlagChaseManager, FlagChaseRaceDef, FlagChaseManager.CourseData>(
    GameMode.FlagChase, "FlagChaseSelectScreen", "RacingBundleScope", RaceCourseDatabase.Bundle)
{
    public const string
        FTUE_RACE_ONE_ID = "FlagChase_RaceOne_Complete",
        FTUE_RACE_TWO_ID = "FlagChase_RaceTwo_Complete",
        FTUE_RACE_THREE_ID = "FlagChase_RaceThree_Complete",
        FTUE_FINAL_STEP_ID = "FlagChase_FinalConvo";

    static readonly string[] s_ftueCourseIDs = ["follow_the_flags", "count_the_flags", "colours_on"];

    /// <summary>Raised when the reward is given. Arguments: the race, and the score in fifths of stars.</summary>
    public event Action<FlagChaseRaceDef, int>? OnFlagChaseCompleted;

    /// <summary>The tags for the horse's tack in the third tutorial race.</summary>
    public string FTUETagListID { get; init; } = "flag_lesson";

    /// <summary>The selected or current race; null for none.</summary>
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

    /// <summary>Whether the player has completed the three tutorial races.</summary>
    /// <param name="includeFinalConvo">Whether the conversation after them must be complete, too.</param>
    public bool IsFlagChaseFTUECompleted(bool includeFinalConvo = false) =>
        HxTutorialManager.Instance.IsTutorialCompleted(includeFinalConvo ? FTUE_FINAL_STEP_ID : FTUE_RACE_THREE_ID);

    /// <summary>The index of the tutorial race; -1 for other races.</summary>
    public static int GetFTUECourseIndex(string courseID) => Array.IndexOf(s_ftueCourseIDs, courseID);

    /// <summary>The tutorial race with this index; null when it doesn't exist.</summary>
    public CourseData? GetFTUECourseData(int raceIndex) => Table.GetRaceByID(s_ftueCourseIDs[raceIndex], Difficulties.Easy) is { } race
        ? new(race, raceIndex == 2 ? BalancingManager.Get<TagListTable>().Get(FTUETagListID) : null) : null;

    public override void TryResetFTUEState()
    {
        if (!IsFlagChaseFTUECompleted(includeFinalConvo: true) && !IsPlaying) HxTutorialManager.Instance.ResetCachedTutorialIDs();
    }

    /// <param name="IsCustomRace">Whether it belongs to the story.</param>
    /// <param name="AIDifficultyAdjustment">Added to the difficulty of the opponents.</param>
    public sealed record CourseData(FlagChaseRaceDef Race, TagListDef? TagList = null, bool IsCustomRace = false,
        string? NameOverride = null, int AIDifficultyAdjustment = 0) : ARaceCourse<FlagChaseRaceDef>(Race, TagList)
    {
        public override bool IsSubscriberCourse => !IsCustomRace && Race.IsSubscriberOnly;
        /// <summary>Races of the story can have a name of their own.</summary>
        public override string Name => string.IsNullOrEmpty(NameOverride) ? HxStringHelpers.GetFlagChaseName(Race.RaceID, translated: true)
            : Words.Of(NameOverride).ToString();
        public override SpriteResourceField? Picture => RaceCourseDatabase.GetCourseImage(Race.RaceID);
        public override BestRun? Best => Race.Best() is { } best ? new(BestStarIncrements(Race), best.TimeTakenMsec / 1000f) : null;

        public int GetAdjustedAIDifficulty() => AIDifficultyAdjustment == 0 ? (int)Race.Difficulty
            : Math.Clamp((int)Race.Difficulty + AIDifficultyAdjustment, (int)Difficulties.Easy, (int)Difficulties.VeryHard);
    }

    /// <summary>Data about a run, for analytics.</summary>
    public sealed class FlagChaseRecord
    {
        public WholePosition EndPosition { get; set; }
        /// <summary>In milliseconds, like the time at the last flag.</summary>
        public int ElapsedTime { get; set; }
        public int TotalCheckpoints { get; init; }
        /// <summary>Starts at 1; -1 before the first checkpoint.</summary>
        public int LastCheckpointReachedID { get; set; } = -1;
        public int NumFastTurns { get; set; }
        public int TimeAtLastCheckpoint { get; set; }
    }
}
