using Quorvik.TreeFlowManager;

/// <summary>Puts the player straight on his horse, as long as there is no title screen to begin with.</summary>
static class FirstRide
{
    public static async Task WhenReady()
    {
        await Loop.Until(static () => FlowManager.Exists && FlowManager.Instance is { IsTransitioning: false, ActiveState.Name: "TitleScreen" });
        LevelLoadingManager.Instance.EnterGame(new BefriendingGameModeContext());
    }
}
