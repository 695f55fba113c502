using Quorvik.TreeFlowManager;

/// <summary>The flow of this game: while it moves, the interface takes no input.</summary>
sealed class HxFlowManager : FlowManager
{
    public const string
        TRANSITION_LOADING_SCREEN = "FadeToBlackLoadingScreen",
        BOOT_LOADING_SCREEN = "BootLoadingScreen",
        OFFERWALL_LOADING_SCREEN = "OfferwallLoadingScreen";

    public static HxFlowManager HxInstance => (HxFlowManager)Instance;

    /// <summary>Counted; the context only names the caller in the log.</summary>
    public static void DisableInput(bool disable, string context) => UIInput.Disable(disable, context);

    protected override void BeginDisableAllInput() => DisableInput(true, "FlowManager");
    protected override void EndDisableAllInput() => DisableInput(false, "FlowManager");
}
