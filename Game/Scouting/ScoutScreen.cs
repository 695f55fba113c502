using Quorvik.TreeFlowManager;

/// <summary>Will show the map of wild horses.</summary>
abstract class ScoutScreen : HxWindow
{
    /// <param name="ShowScoutMenu">Opens with the panel for a new look.</param>
    /// <param name="OpenZoneDetailsID">A location to tell about at once.</param>
    /// <param name="CloseTriggerOverride">Where the way back leads; empty for where the player was.</param>
    public sealed record ContextData(bool ShowScoutMenu = false, string OpenZoneDetailsID = "", string CloseTriggerOverride = "");

    public static void Launch(bool loadingScreen, ContextData? data = null) => FlowManager.Instance.ReliableTriggerWithContext(
        "ScoutScreen", data, loadingScreen, loadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Opens the map at a location and tells about it.</summary>
    public static void LaunchAndOpenZoneDetails(bool loadingScreen, string zoneID) => Launch(loadingScreen, new(OpenZoneDetailsID: zoneID));

    public abstract void AssignHorseIndicator(MapIndicator indicator);
    public abstract void RemoveHorseIndicator(IMapProximityObject horse);
    public abstract void EvaluateOnIndicatorTapped(MapIndicator indicator, bool forceMove);
}
