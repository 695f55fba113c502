using Quorvik.Core.Logging;
using static HorseStallsModel;

/// <summary>Moves horses between stalls.</summary>
sealed partial class HorseStallManager
{
    public void ClearStall(HorseStall? stall) => stall?.HorseID = HorseModel.NoHorse;
    public void RemoveHorseFromCurrentStall(long horseID) => ClearStall(GetStallHorseIsIn(horseID));

    /// <summary>The horse is removed from its previous stall.</summary>
    /// <param name="sortFirst">Whether it is sorted before or after the other horses.</param>
    public void AssignHorseToStall(long horseID, HorseStall stall, bool sortFirst)
    {
        if (stall.HorseID == horseID) return;
        if (!stall.IsEmpty)
        {
            Log.Error(LogID.STALL_MANAGER, "Couldn't assign horse {0} to stall {1} as it already contains a horse {2}",
                horseID, stall.ID, stall.HorseID);
            return;
        }
        if (stall.IsSubscriberStall && !IsSubscribed)
        {
            Log.Error(LogID.STALL_MANAGER, "Trying to put a horse into a subscriber stall while not subscribed");
            return;
        }
        RemoveHorseFromCurrentStall(horseID);
        stall.HorseID = horseID;
        stall.SortOrder = sortFirst ? Stalls.Stalls.Min(other => other.SortOrder) - 1 : Stalls.Stalls.Max(other => other.SortOrder) + 1;
    }

    /// <summary>Returns false when nothing was changed.</summary>
    public bool SwapStallContents(HorseStall? stall1, HorseStall? stall2)
    {
        if (stall1 == null || stall2 == null || stall1.ID == stall2.ID) return false;
        if (stall1.IsStoryStall || stall2.IsStoryStall)
        {
            Log.Error(LogID.STALL_MANAGER, "Trying to swap contents of a story stall");
            return false;
        }
        if (!IsSubscribed && ((stall2.IsSubscriberStall && !stall1.IsEmpty) || (stall1.IsSubscriberStall && !stall2.IsEmpty)))
        {
            Log.Error(LogID.STALL_MANAGER, "Trying to put a horse into a subscriber stall while not subscribed");
            return false;
        }
        var (first, second) = (stall1.HorseID, stall2.HorseID);
        ClearStall(stall1);
        ClearStall(stall2);
        AssignHorseToStall(first, stall2, sortFirst: false);
        AssignHorseToStall(second, stall1, sortFirst: false);
        return true;
    }

    /// <summary>Returns false when nothing was changed.</summary>
    public bool SwapHorseWithStall(long horseID, int targetStallID)
    {
        if (horseID >= 0) return SwapStallContents(GetStallHorseIsIn(horseID), GetStall(targetStallID));
        Log.Error(LogID.STALL_MANAGER, "SwapHorseWithStall received invalid horseID: {0}", horseID);
        return false;
    }

    /// <summary>
    /// Moves a horse from a standard stall to one for members, or back; returns whether it was moved. The last horse in a standard stall
    /// can't be moved.
    /// </summary>
    public bool SwapHorseBetweenStandardAndSubscriberStalls(long horseID)
    {
        if (GetStallHorseIsIn(horseID) is not { } stall)
        {
            Log.Error(LogID.STALL_MANAGER, "Attempting to swap horse between stalls when not in one");
            return false;
        }
        if (stall.IsRehabStall)
        {
            Log.Error(LogID.STALL_MANAGER, "Attempting to swap horse between standard stalls when in a rehab stall");
            return false;
        }
        bool isPlain = stall.StallType == HorseStallType.Standard;
        if (isPlain && GetStalls().Count(static other => other is { StallType: HorseStallType.Standard, IsEmpty: false }) < 2)
        {
            ConfirmationPopup.LaunchGenericConfirmationPopupStringKeys(static () => { }, true,
                "stables.cant_transfer_last_horse_popup.title", "stables.cant_transfer_last_horse_popup.desc", "BUTTON_OK", "");
            return false;
        }
        if (isPlain && !IsSubscribed)
        {
            Log.Error(LogID.STALL_MANAGER, "Attempting to swap horse into a subscriber stall while not subscribed");
            return false;
        }
        if (GetFirstEmptyStandardStall(isPlain ? HorseStallType.StandardSubscriber : HorseStallType.Standard) is { } target)
            return SwapHorseWithStall(horseID, target.ID);
        Log.Error(LogID.STALL_MANAGER, "Attempting to swap horse with no empty stall available");
        return false;
    }
}
