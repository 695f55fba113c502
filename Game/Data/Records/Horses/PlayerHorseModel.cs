using Quorvik.Core.KVS;

/// <summary>A horse that belongs to the player.</summary>
sealed class PlayerHorseModel : HorseModel
{
    public enum HorseState
    {
        Unowned,
        /// <summary>In rehab.</summary>
        Owned,
        /// <summary>In the stables, and can be ridden.</summary>
        Owned_Rehabilitated,
        Rehomed,
    }

    public PlayerHorseModel() { }

    /// <summary>Copies a horse, with a new bond.</summary>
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
    /// <summary>By the number of the activity, as seconds since 1970.</summary>
    [Saved] public RecordMap<int, long> BondActivityLastCompletionTime { get; } = [];
    [Saved] public string FavouritePatSpotID { get; set => Set(ref field, value); } = "";
    /// <summary>The highest bond level whose new labels the player has seen.</summary>
    [Saved] public int BondLevelLabelsSeen { get; set => Set(ref field, value); }
    [Saved] public int BondLevelBordersSeen { get; set => Set(ref field, value); }
    [Saved] public bool UnlockedSweetSpotSeen { get; set => Set(ref field, value); }

    public bool HasSeenBondLevelLabelsRewards(int bondLevel) => BondLevelLabelsSeen >= bondLevel;
    public bool HasSeenBondLevelBordersRewards(int bondLevel) => BondLevelBordersSeen >= bondLevel;
    public void AddNewUnlockedCosmetic(string cosmeticID) => UnlockedCosmetics.Add(cosmeticID);
    public void SetBondActivityLastCompleteTime(int miniGameIndex, long completionTime) =>
        BondActivityLastCompletionTime[miniGameIndex] = completionTime;
}
