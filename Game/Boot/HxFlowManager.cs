using Quorvik.TreeFlowManager;

/// <summary>The game's flow manager: it blocks input to the interface during transitions.</summary>
sealed class HxFlowManager : FlowManager
{
    public const string
        TRANSITION_LOADING_SCREEN = "FadeToBlackLoadingScreen",
        BOOT_LOADING_SCREEN = "BootLoadingScreen",
        OFFERWALL_LOADING_SCREEN = "OfferwallLoadingScreen";

    public static HxFlowManager HxInstance => (HxFlowManager)Instance;

    /// <summary>Calls are counted: input returns when each disabling call was undone. The context names the caller in the log.</summary>
    public static void DisableInput(bool disable, string context) => UIInput.Disable(disable, context);

    protected override void BeginDisableAllInput() => DisableInput(true, "FlowManager");

    protected override void EndDisableAllInput()
    {
        // A ride has no selected button, and the horse must obey at once. On a loading screen, there was nothing to press.
        if (!IsByPlayer && !WasCovered && HxWindow.Focused is not GameScreen) UIInput.IgnoreEarlyPresses().Forget();
        DisableInput(false, "FlowManager");
    }
}
