using Quorvik.Core.KVS;

/// <summary>The stalls with their horses, and the stalls that were bought.</summary>
sealed class HorseStallsModel : ARecord
{
    public enum HorseStallType { Standard, StandardSubscriber, Rehab, RehabSubscriber, RehabStory, StandardStory }

    [Saved] public RecordList<HorseStall> Stalls { get; } = [];
    [Saved] public RecordList<int> PurchasedStandardStallIDs { get; } = [];
    [Saved] public RecordList<int> PurchasedRehabStallIDs { get; } = [];
    [Saved] public RecordList<string> PurchasedStoreProductIDs { get; } = [];

    public HorseStall? GetStall(int stallID) => Stalls.Find(stall => stall.ID == stallID);

    public HorseStall AddNewStall(HorseStallType stallType)
    {
        int id = 0;
        foreach (var other in Stalls) id = Math.Max(id, other.ID + 1);
        var stall = new HorseStall { ID = id, StallType = stallType };
        Stalls.Add(stall);
        return stall;
    }

    /// <summary>The arguments with "Subs" are stalls for members.</summary>
    public void AddNewStalls(int standard, int standardSubs, int rehab, int rehabSubs)
    {
        Add(standard, HorseStallType.Standard);
        Add(standardSubs, HorseStallType.StandardSubscriber);
        Add(rehab, HorseStallType.Rehab);
        Add(rehabSubs, HorseStallType.RehabSubscriber);

        void Add(int count, HorseStallType type)
        {
            for (; count > 0; count--) AddNewStall(type);
        }
    }

    /// <summary>Adds the stalls for all player levels after the first argument, up to and including the second.</summary>
    public void AddStallsOfLevels(int above, int upTo)
    {
        foreach (var row in BalancingManager.Get<HorseStallByPlayerLevelTable>().Rows)
            if (above < row.PlayerLevel && row.PlayerLevel <= upTo)
                AddNewStalls(row.StandardStallsAdded, row.StandardStallsAddedSubs, row.RehabStallsAdded, row.RehabStallsAddedSubs);
    }

    public void RemoveStall(int id)
    {
        if (GetStall(id) is { } stall) Stalls.Remove(stall);
    }

    public sealed class HorseStall : ARecord
    {
        /// <summary>The ID can be given to another stall after this one was removed, so don't store it elsewhere.</summary>
        [Saved("ID")] public int ID { get; init; } = -1;
        [Saved("StallType")] public HorseStallType StallType { get; init; }
        [Saved] public long HorseID { get; set => Set(ref field, value); } = HorseModel.NoHorse;
        [Saved("SortOrder")] public long SortOrder { get; set => Set(ref field, value); }

        public bool IsEmpty => HorseID == HorseModel.NoHorse;
        public bool IsStandardStall =>
            StallType is HorseStallType.Standard or HorseStallType.StandardSubscriber or HorseStallType.StandardStory;
        public bool IsRehabStall => StallType is HorseStallType.Rehab or HorseStallType.RehabSubscriber or HorseStallType.RehabStory;
        public bool IsSubscriberStall => StallType is HorseStallType.StandardSubscriber or HorseStallType.RehabSubscriber;
        public bool IsStoryStall => StallType is HorseStallType.RehabStory or HorseStallType.StandardStory;
    }
}
