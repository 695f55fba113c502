using Quorvik.Core.KVS;

/// <summary>What the player did in the last session, and the letters about earlier sessions. Times are in seconds since 1970.</summary>
sealed class DiaryModel : ARecord
{
    /// <summary>For each deed the name of the horse that took part, or the name's text key; empty if there was none.</summary>
    [Saved] public RecordMap<EveningDeed, string> Deeds { get; } = [];
    [Saved] public long LastDeedTime { get; set => Set(ref field, value); }
    [Saved] public long LastLetterTime { get; set => Set(ref field, value); }
    /// <summary>The ID of each letter that was ever sent, and the last time.</summary>
    [Saved] public RecordMap<string, long> LetterTimes { get; } = [];
    /// <summary>The letters in the inbox, the oldest first.</summary>
    [Saved] public RecordList<Letter> Letters { get; } = [];
    /// <summary>True from the end of the first hour until the player sees the yard.</summary>
    [Saved] public bool IsFirstFreeVisitDue { get; set => Set(ref field, value); }
    /// <summary>The parts of the yard that the player hasn't got yet. Older saves have none: there, everything stays visible.</summary>
    [Saved] public YardParts YardPartsToCome { get; set => Set(ref field, value); }

    public sealed class Letter : ARecord
    {
        [Saved] public string LetterID { get; init; } = "";
        /// <summary>The text key of a name given by the game, or the name that the player chose.</summary>
        [Saved] public string HorseName { get; init; } = "";
        [Saved] public long Time { get; init; }
        [Saved] public bool IsSeen { get; set => Set(ref field, value); }
    }
}
