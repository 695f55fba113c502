using Quorvik.Core;
using Quorvik.Core.KVS;

/// <summary>Will keep the stalls and who stands in them.</summary>
sealed class HorseStallManager : SimpleSingleton<HorseStallManager>, ISingletonInitialiser<GameSaveManager>
{
    static RecordList<HorseStallsModel.HorseStall> Stalls => GameState.Instance.HorseStalls.Stalls;

    public Task<bool> Initialise(GameSaveManager save) => Task.FromResult(true);

    public HorseStallsModel.HorseStall? GetStallHorseIsIn(long horseID) => Stalls.Find(stall => stall.HorseID == horseID);
    public int GetStallCount(HorseStallsModel.HorseStallType stallType) => Stalls.Count(stall => stall.StallType == stallType);

    /// <param name="typeRestriction">Null for all kinds.</param>
    public int GetNumAvailableEmptyStandardStalls(HorseStallsModel.HorseStallType? typeRestriction,
        bool includeSubscriberStallsIfNotSubscribed) =>
        Stalls.Count(stall => stall is { IsEmpty: true, IsStandardStall: true }
            && (typeRestriction == null || stall.StallType == typeRestriction)
            && (!stall.IsSubscriberStall || includeSubscriberStallsIfNotSubscribed || SubscriptionsManager.Instance.IsSubscribed));

    public List<HorseStallsModel.HorseStall> GetRehabStalls(bool includeSubscriberStallsIfNotSubscribed, bool includeStoryStalls) =>
    [
        .. Stalls.Where(stall => stall.IsRehabStall
            && (!stall.IsSubscriberStall || includeSubscriberStallsIfNotSubscribed || SubscriptionsManager.Instance.IsSubscribed)
            && (!stall.IsStoryStall || includeStoryStalls)),
    ];

    public int GetNumAvailableEmptyRehabStalls() => GetRehabStalls(false, false).Count(stall => stall.IsEmpty);
}
