using Quorvik.Core.KVS;

/// <summary>The player's progress in flag chases, and the weekly event for both types of races.</summary>
sealed class FlagChaseModel : ARaceModel
{
    [Saved] public RecordList<FlagChaseResultModel> FlagChaseResults { get; } = [];
    [Saved] public RecordList<string> AvailableFlagChases { get; } = [];
    /// <summary>Empty for none. The end time is in seconds since 1970.</summary>
    [Saved] public string StyleEventID { get; set => Set(ref field, value); } = "";
    [Saved] public long EventExpiryDateTime { get; set => Set(ref field, value); }
    [Saved] public string FutureStyleEventID { get; set => Set(ref field, value); } = "";
    [Saved] public long FutureEventExpiryDateTime { get; set => Set(ref field, value); }

    public FlagChaseResultModel? GetFlagChase(string id, int difficulty) =>
        FlagChaseResults.Find(result => result.CourseID == id && result.Difficulty == difficulty);

    public FlagChaseResultModel AddNewFlagChase(string id, int difficulty, int placement, int timeTaken)
    {
        var result = new FlagChaseResultModel { CourseID = id, Difficulty = difficulty, Placement = placement, TimeTakenMsec = timeTaken };
        FlagChaseResults.Add(result);
        return result;
    }

    /// <summary>The best result on a course.</summary>
    public sealed class FlagChaseResultModel : ARecord
    {
        [Saved] public string CourseID { get; init; } = "";
        [Saved] public int Difficulty { get; init; }
        [Saved] public int Placement { get; set => Set(ref field, value); }
        [Saved] public int TimeTakenMsec { get; set => Set(ref field, value); }
    }
}
