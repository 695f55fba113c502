using Quorvik.Core;
using Quorvik.Core.Logging;
using static HorseRehabModel;

/// <summary>Lets horses that were just found get well: each has a time in care, which good care makes shorter.</summary>
sealed partial class RehabManager : SceneSingleton<RehabManager>, ISingletonInitialiser<GameSaveManager>
{
    /// <summary>A horse that is well has left its stall in care.</summary>
    public event Action<HorseRehabStateModel>? OnHorseRehabComplete;

    static HorseRehabModel Rehab => GameState.Instance.HorseRehab;
    static RehabSettings Settings => BalancingSettings.Instance.Rehab;
    static bool IsSubscribed => SubscriptionsManager.Instance.IsSubscribed;
    static long Now => HxTimeKeeper.Instance.GetReliableTimeSinceEpoch();

    public Task<bool> Initialise(GameSaveManager save)
    {
        CareCommands.Add();
        Log.Info(LogID.BOOT, "Initialise RehabManager finished");
        return Task.FromResult(true);
    }

    public HorseRehabStateModel? GetHorseRehabState(long horseID) => Rehab.GetRehabState(horseID);
    public int GetHorseCountInRehab() => Rehab.GetHorseCountInRehab();

    /// <summary>None for a horse that is not in care.</summary>
    public int GetRehabSecondsRemaining(HorseRehabStateModel? rehabState) =>
        rehabState == null ? 0 : SecondsUntil(rehabState.RehabStartTime + rehabState.RehabLength);

    public int GetRehabSecondsRemaining(long horseID) => GetRehabSecondsRemaining(GetHorseRehabState(horseID));

    /// <summary>She is in care, and well.</summary>
    public bool IsRehabComplete(long horseID) => GetHorseRehabState(horseID) is { } rehabState && IsComplete(rehabState);

    /// <summary>The horse that will be well first; -1 for none.</summary>
    public long GetShortestIncompleteHorseRehabID() => FindLeast(GetRehabSecondsRemaining);
    /// <summary>The horse that can be cared for again first; -1 for none.</summary>
    public long GetHorseIDWithShortestCooldown() => FindLeast(ShortestCooldown);

    /// <summary>Seconds until there is something more to do for her while she is in care; -1 for never.</summary>
    public int GetShortestCooldownForHorse(long horseID) =>
        GetHorseRehabState(horseID) is { } rehabState && ShortestCooldown(rehabState) is var seconds and > 0 ? seconds : -1;

    public bool IsCustomHorseInRehab(string customHorseID)
    {
        foreach (long horseID in Rehab.Horses.Keys)
            if (PlayerHorseManager.HorseCollection.GetOwnedHorse(horseID)?.CustomHorseID == customHorseID) return true;
        return false;
    }

    /// <summary>A horse is well again, and nobody has come to see.</summary>
    public bool HasAnyUnseenCompletedRehabs()
    {
        foreach (var rehabState in Rehab.Horses.Values)
            if (!rehabState.BadgeHasSeenCompleted && IsComplete(rehabState)) return true;
        return false;
    }

    public void MarkCompletedRehabsSeen()
    {
        foreach (var rehabState in Rehab.Horses.Values)
            if (IsComplete(rehabState)) rehabState.BadgeHasSeenCompleted = true;
    }

    /// <summary>To be called before she is counted among the player's horses: the more there are, the longer it takes.</summary>
    /// <param name="scoutedHorse">Null for a horse that nobody scouted.</param>
    public void StartHorseRehab(long horseID, ScoutingSessionModel.ScoutedHorse? scoutedHorse)
    {
        int horses = PlayerHorseManager.Instance.GetOwnedHorses().Values.Count(horse => !horse.IsCustomHorseFromObjective);
        var timer = BalancingManager.Get<RehabTimerTable>().GetTimerForHorseCount(horses);
        bool isSubscribed = IsSubscribed;
        int length = (isSubscribed ? timer?.SubscriberTimerSeconds : timer?.TimerSeconds) ?? 0;
        int ownLength = OwnLengthOf(scoutedHorse?.Horse);
        bool hasOwnLength = ownLength >= 0 && ownLength < length;
        if (hasOwnLength) length = ownLength;
        var rehabState = Rehab.StartHorseRehab(horseID, Now, length, isSubscribed && !hasOwnLength);
        ChooseNextRehabItem(rehabState);
        Log.Info(LogID.REHAB, "Rehab started for HorseID: {0}, Timer: {1}", horseID, $"{length:N0}");
    }

    /// <summary>For horses whose time the story sets.</summary>
    /// <param name="originalLength">What shares of the time are taken of; null leaves it.</param>
    public void OverrideRehabLength(long horseID, int rehabLength, int? originalLength = null)
    {
        if (GetHorseRehabState(horseID) is not { } rehabState)
        {
            Log.Error(LogID.UI, "Couldn't find rehab state for horse: {0}", horseID);
            return;
        }
        rehabState.RehabLength = rehabLength;
        if (originalLength is { } original) rehabState.OriginalTimerLength = original;
    }

    /// <summary>Whoever becomes a member gets the shorter times for the horses that are in care already, once.</summary>
    public void CheckForSubscriberStatus()
    {
        if (!IsSubscribed) return;
        foreach (var rehabState in Rehab.Horses.Values)
        {
            if (rehabState.SubscriberTimer) continue;
            int original = rehabState.OriginalTimerLength;
            if (BalancingManager.Get<RehabTimerTable>().Rows.LastOrDefault(row => row.TimerSeconds == original) is { } timer)
                DecrementTimer(rehabState, original - timer.SubscriberTimerSeconds, "Subscriber");
            rehabState.SubscriberTimer = true;
        }
    }

    /// <summary>Lets a horse that is well again move into the stables. False when she isn't, or there is no stall for her.</summary>
    public bool TransferRehabilitatedHorseToStandardStall(long horseID)
    {
        if (GetHorseRehabState(horseID) is not { } rehabState)
        {
            Log.Error(LogID.REHAB, "Attempted to transfer horse out of rehab that wasn't in rehab {0}", horseID);
            return false;
        }
        if (!IsComplete(rehabState))
        {
            Log.Error(LogID.REHAB, "Attempted to transfer horse out of rehab whose timer hasn't finished {0}. Seconds remaining: {1}",
                horseID, GetRehabSecondsRemaining(rehabState));
            return false;
        }
        var stalls = HorseStallManager.Instance;
        var before = stalls.GetStallHorseIsIn(horseID);
        bool isGuest = before is { IsStoryStall: true };
        var target = isGuest ? stalls.AddNewHorseStall(HorseStallsModel.HorseStallType.StandardStory) : stalls.GetFirstEmptyStandardStall();
        if (target == null)
        {
            Log.Error(LogID.REHAB, "Attempting to transfer horse out of rehab with no available standard stalls");
            return false;
        }
        Rehab.RemoveHorseRehabState(horseID);
        stalls.AssignHorseToStall(horseID, target, sortFirst: true);
        if (isGuest) stalls.RemoveHorseStall(before!.ID);
        OnHorseRehabComplete?.Invoke(rehabState);
        return true;
    }

    public void RemoveHorseFromRehabForRehome(long horseID) => Rehab.RemoveHorseRehabState(horseID);

    /// <summary>What the row of a horse with a part in the story says; -1 for nothing.</summary>
    static int OwnLengthOf(HorseModel? horse) =>
        horse is { IsCustomHorseFromObjective: true, CustomHorseID: { } id } && BalancingManager.Get<CustomHorseTable>().Get(id) is { } def
            ? def.RehabTimerOverrideSeconds
            : -1;

    /// <summary>Without a clock all has passed.</summary>
    static int SecondsUntil(long time) => HxTimeKeeper.Exists ? (int)Math.Clamp(time - Now, 0, int.MaxValue) : 0;

    bool IsComplete(HorseRehabStateModel rehabState) => GetRehabSecondsRemaining(rehabState) < 1;

    /// <summary>The smallest of the three waits that ends before she is well; 0 for none.</summary>
    int ShortestCooldown(HorseRehabStateModel rehabState)
    {
        int remaining = GetRehabSecondsRemaining(rehabState), shortest = 0;
        Take(GetReduceTimerSCCooldown(rehabState));
        Take(GetReduceTimerItemCooldown(rehabState));
        Take(GetReduceTimerMinigameCooldown(rehabState));
        return shortest;

        void Take(int seconds)
        {
            if (seconds > 0 && seconds < remaining && (shortest == 0 || seconds < shortest)) shortest = seconds;
        }
    }

    /// <summary>The first horse for which this is least, but not nothing.</summary>
    static long FindLeast(Func<HorseRehabStateModel, int> secondsOf)
    {
        var (found, least) = (HorseModel.NoHorse, int.MaxValue);
        foreach (var rehabState in Rehab.Horses.Values)
            if (secondsOf(rehabState) is var seconds and > 0 && seconds < least) (found, least) = (rehabState.HorseID, seconds);
        return found;
    }
}
