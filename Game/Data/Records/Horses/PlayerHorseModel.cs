using Quorvik.Core.KVS;

/// <summary>A horse of the player's.</summary>
sealed class PlayerHorseModel : HorseModel
{
    public enum HorseState
    {
        Unowned,
        /// <summary>In recovery.</summary>
        Owned,
        /// <summary>In the stables, and ready to be ridden.</summary>
        Owned_Rehabilitated,
        Rehomed,
    }

    public PlayerHorseModel() { }

    /// <summary>The same horse with a bond that only begins.</summary>
    public PlayerHorseModel(HorseModel other) : base(other) { }

    [Saved] public HorseState State { get; set => Set(ref field, value); }
    [Saved] public bool IsFavourite { get; set => Set(ref field, value); }
    [Saved] public int BondLevel { get; set => Set(ref field, value); } = 1;
    [Saved("m_xpTowardsNextBondLevel")] public int XPTowardsNextBondLevel { get; set => Set(ref field, value); }
    [Saved] public bool BondLevelUpXPBadgeDismissed { get; set => Set(ref field, value); }
    [Saved] public bool BondLevelUpReadyBadgeDismissed { get; set => Set(ref field, value); }
    [Saved] public string? BondLevelUpCostItemID { get; set => Set(ref field, value); }
    [Saved] public int BondLevelUpCostAmount { get; set => Set(ref field, value); }
    [Saved] public string? BondLabel { get; set => Set(ref field, value); }
    [Saved] public string? BorderTreatment { get; set => Set(ref field, value); }
    [Saved] public RecordSet<string> UnlockedCosmetics { get; } = [];
    /// <summary>By the number of the activity, in seconds since 1970.</summary>
    [Saved] public RecordMap<int, long> BondActivityLastCompletionTime { get; } = [];
    [Saved] public string FavouritePatSpotID { get; set => Set(ref field, value); } = "";
    /// <summary>The highest bond level whose new labels the player has looked at.</summary>
    [Saved] public int BondLevelLabelsSeen { get; set => Set(ref field, value); }
    [Saved] public int BondLevelBordersSeen { get; set => Set(ref field, value); }
    [Saved] public bool UnlockedSweetSpotSeen { get; set => Set(ref field, value); }

    public bool HasSeenBondLevelLabelsRewards(int bondLevel) => BondLevelLabelsSeen >= bondLevel;
    public bool HasSeenBondLevelBordersRewards(int bondLevel) => BondLevelBordersSeen >= bondLevel;
    public void AddNewUnlockedCosmetic(string cosmeticID) => UnlockedCosmetics.Add(cosmeticID);
    public void SetBondActivityLastCompleteTime(int miniGameIndex, long completionTime) =>
        BondActivityLastCompletionTime[miniGameIndex] = completionTime;
}
