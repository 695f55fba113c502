/// <summary>
/// Knows whether the player came to the races from a free ride, so that the back button of the lists of courses leads there, also after a
/// race. Otherwise it leads to the menu of game modes.
/// </summary>
static class RaceOrigin
{
    static bool s_isRide;

    /// <summary>
    /// Called when the free ride, the main hub or the menu of game modes gains the focus. Screens that are only passed on the way don't
    /// count.
    /// </summary>
    public static void Remember(bool isRide)
    {
        if (!HxDeepLinkManager.Instance.IsDeepLinking) s_isRide = isRide;
    }

    /// <summary>Called when a list of courses gains the focus.</summary>
    public static void LeadBack(HxWindow courses)
    {
        string name = courses.Owner.Name;
        if (s_isRide && GameManager.IsBefriendingMode()) GameHUD.LeadBackToRide(name).Forget();
        else MenuFrameOverlay.Instance?.SetLeaveScreenTriggerOverride(Leave, name);
    }

    static bool Leave(string trigger)
    {
        if (trigger != "Close" || !s_isRide) return false;
        MainHubScreen.ContinueRidingOnClick();
        return true;
    }

    [AtStart]
    static void Reset() => s_isRide = false;
}
