using Quorvik.Core.KVS;

/// <summary>What the player did on the last evening, and the letters that neighbours wrote about earlier ones.</summary>
sealed class DiaryModel : ARecord
{
    /// <summary>With the name of the horse that it was done with, or the text key of that name; empty for none.</summary>
    [Saved] public RecordMap<EveningDeed, string> Deeds { get; } = [];
    /// <summary>All times are in seconds since 1970; 0 for never.</summary>
    [Saved] public long LastDeedTime { get; set => Set(ref field, value); }
    [Saved] public long LastLetterTime { get; set => Set(ref field, value); }
    /// <summary>When each letter was sent last, by its id.</summary>
    [Saved] public RecordMap<string, long> LetterTimes { get; } = [];
    /// <summary>Those that still lie in the box, the oldest first.</summary>
    [Saved] public RecordList<Letter> Letters { get; } = [];

    public sealed class Letter : ARecord
    {
        [Saved] public string LetterID { get; init; } = "";
        /// <summary>The text key of a name given by the game, or the name that the player chose.</summary>
        [Saved] public string HorseName { get; init; } = "";
        [Saved] public long Time { get; init; }
        [Saved] public bool IsSeen { get; set => Set(ref field, value); }
    }
}
