using Quorvik.TreeFlowManager;

/// <summary>
/// Knows where the player was before opening a list of courses, so that its back button leads there, also after a race. The flow alone
/// would always lead to the menu of game modes.
/// </summary>
static class RaceOrigin
{
    public enum Place { ModesMenu, Yard, Ride }

    static Place s_latest;

    /// <summary>Called when one of these screens gains the focus. Screens that are only passed on the way don't count.</summary>
    public static void Remember(Place place)
    {
        if (!HxDeepLinkManager.Instance.IsDeepLinking) s_latest = place;
    }

    /// <summary>Called when a list of courses gains the focus.</summary>
    public static void LeadBack(HxWindow courses)
    {
        string name = courses.Owner.Name;
        if (s_latest == Place.Ride && GameManager.IsBefriendingMode()) GameHUD.LeadBackToRide(name).Forget();
        else MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(Leave, name);
    }

    static bool Leave(string trigger)
    {
        if (trigger != "Close" || s_latest == Place.ModesMenu) return false;
        if (s_latest == Place.Ride) MainHubScreen.ContinueRidingOnClick();
        else FlowManager.Instance.Trigger("MainHubScreen", true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        return true;
    }

    [AtStart]
    static void Reset() => s_latest = default;
}
