using Quorvik.Core.KVS;

/// <summary>The reward of the last race, until the player has received it.</summary>
sealed class UnpaidRaceModel : ARecord
{
    /// <summary>Empty when there is nothing to give.</summary>
    [Saved] public string RewardID { get; set => Set(ref field, value); } = "";
    [Saved] public GameMode GameMode { get; set => Set(ref field, value); }
    [Saved] public string CourseID { get; set => Set(ref field, value); } = "";
    [Saved] public Difficulties Difficulty { get; set => Set(ref field, value); }
    [Saved] public int StarIncrements { get; set => Set(ref field, value); }
    /// <summary>The earned share of the reward.</summary>
    [Saved] public float Share { get; set => Set(ref field, value); }
    /// <summary>The share that all stars would have earned.</summary>
    [Saved] public float Whole { get; set => Set(ref field, value); } = 1;
    [Saved] public bool IsForMembers { get; set => Set(ref field, value); }
    /// <summary>The stars that the challenger has asked for, if the player reached them; otherwise 0.</summary>
    [Saved] public int ChallengeStarTarget { get; set => Set(ref field, value); }
    [Saved] public RecordMap<string, int> ChallengeItemRewards { get; } = [];
    /// <summary>The reason for analytics.</summary>
    [Saved] public string Reason { get; set => Set(ref field, value); } = "";
}
