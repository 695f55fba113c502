using Quorvik.Core.KVS;

/// <summary>The stalls, who stands in them, and the purchases that brought them.</summary>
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

    public void RemoveStall(int id)
    {
        if (GetStall(id) is { } stall) Stalls.Remove(stall);
    }

    public sealed class HorseStall : ARecord
    {
        /// <summary>Another stall may have it after this one is gone; don't keep it elsewhere.</summary>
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
