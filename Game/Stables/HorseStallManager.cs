using Quorvik.Core;
using Quorvik.Core.Logging;
using static HorseStallsModel;

/// <summary>Manages the stalls and which horses are in them.</summary>
sealed partial class HorseStallManager : SimpleSingleton<HorseStallManager>, ISingletonInitialiser<GameSaveManager>
{
    public static HorseStallsModel Stalls => GameState.Instance.HorseStalls;

    static bool IsSubscribed => SubscriptionsManager.Instance.IsSubscribed;

    public Task<bool> Initialise(GameSaveManager save)
    {
        PlayerXPManager.Instance.OnPlayerLeveledUp += OnPlayerLeveledUp;
        Log.Info(LogID.BOOT, "Initialise HorseStallManager finished");
        return Task.FromResult(true);
    }

    /// <summary>In the order in which they were added.</summary>
    public IReadOnlyList<HorseStall> GetStalls() => Stalls.Stalls;

    /// <summary>Returns null and logs an error when there is none.</summary>
    public HorseStall? GetStall(int stallID)
    {
        if (Stalls.GetStall(stallID) is { } stall) return stall;
        Log.Error(LogID.STALL_MANAGER, "Couldn't find horse stall with ID: {0}", stallID);
        return null;
    }

    /// <summary>Null for a horse without a stall.</summary>
    public HorseStall? GetStallHorseIsIn(long horseID) => horseID < 0 ? null : Stalls.Stalls.Find(stall => stall.HorseID == horseID);
    public bool IsHorseInSubscriberStall(long horseID) => GetStallHorseIsIn(horseID) is { IsSubscriberStall: true };
    public int GetStallCount(HorseStallType stallType) => Stalls.Stalls.Count(stall => stall.StallType == stallType);

    public List<HorseStall> GetStandardStalls(bool includeSubscriberStallsIfNotSubscribed, bool includeStoryStalls) =>
        Find(stall => stall.IsStandardStall, includeSubscriberStallsIfNotSubscribed, includeStoryStalls);

    public List<HorseStall> GetRehabStalls(bool includeSubscriberStallsIfNotSubscribed, bool includeStoryStalls) =>
        Find(stall => stall.IsRehabStall, includeSubscriberStallsIfNotSubscribed, includeStoryStalls);

    /// <param name="stallTypeRestriction">Null for all types.</param>
    public int GetNumAvailableEmptyStandardStalls(HorseStallType? stallTypeRestriction, bool includeSubscriberStallsIfNotSubscribed) =>
        GetStandardStalls(includeSubscriberStallsIfNotSubscribed, includeStoryStalls: false)
            .Count(stall => stall.IsEmpty && (stallTypeRestriction == null || stall.StallType == stallTypeRestriction));

    public int GetNumAvailableEmptyRehabStalls() => GetRehabStalls(false, false).Count(stall => stall.IsEmpty);

    /// <summary>Counts the standard stalls whose horse can be ridden.</summary>
    public int GetRideableStandardStallsCount() => Stalls.Stalls.Count(stall =>
        stall.StallType == HorseStallType.Standard && PlayerHorseManager.Instance.CanHorseBeUsedForGameplay(stall.HorseID));

    /// <summary>Counts the horses in standard stalls that aren't with the stable hand. At least one must remain.</summary>
    public int GetHorsesAtHomeCount() => Stalls.Stalls.Count(stall => stall is { StallType: HorseStallType.Standard, IsEmpty: false }
        && !StableHandManager.Instance.IsHorseInStableHand(stall.HorseID));

    /// <summary>Returns an empty standard stall, otherwise one for members if the player is a member. Null when there is none.</summary>
    /// <param name="stallTypeRestriction">Null for all types.</param>
    public HorseStall? GetFirstEmptyStandardStall(HorseStallType? stallTypeRestriction = null)
    {
        var plain = stallTypeRestriction is null or HorseStallType.Standard ? FirstEmpty(HorseStallType.Standard) : null;
        if (plain != null || stallTypeRestriction is not (null or HorseStallType.StandardSubscriber)) return plain;
        return FirstEmptyOfMember(HorseStallType.StandardSubscriber);
    }

    public HorseStall? GetFirstEmptyRehabStall() =>
        FirstEmpty(HorseStallType.Rehab) ?? FirstEmptyOfMember(HorseStallType.RehabSubscriber);

    public HorseStall AddNewHorseStall(HorseStallType stallType) => Stalls.AddNewStall(stallType);
    public void RemoveHorseStall(int stallID) => Stalls.RemoveStall(stallID);

    public void AddNewHorseStalls(int numStandardStalls, int numStandardStallsSubs, int numRehabStalls, int numRehabStallsSubs) =>
        Stalls.AddNewStalls(numStandardStalls, numStandardStallsSubs, numRehabStalls, numRehabStallsSubs);

    void OnPlayerLeveledUp(int prevLevel, int newLevel) => Stalls.AddStallsOfLevels(prevLevel, newLevel);

    static HorseStall? FirstEmpty(HorseStallType type) => Stalls.Stalls.Find(stall => stall.IsEmpty && stall.StallType == type);
    static HorseStall? FirstEmptyOfMember(HorseStallType type) => IsSubscribed ? FirstEmpty(type) : null;

    static List<HorseStall> Find(Predicate<HorseStall> isOfKind, bool withSubscriberStalls, bool withStoryStalls)
    {
        var found = new List<HorseStall>();
        foreach (var stall in Stalls.Stalls)
            if (isOfKind(stall) && (!stall.IsSubscriberStall || withSubscriberStalls || IsSubscribed)
                && (!stall.IsStoryStall || withStoryStalls))
                found.Add(stall);
        return found;
    }
}
