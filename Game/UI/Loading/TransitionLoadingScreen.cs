using Quorvik.TreeFlowManager;
using Quorvik.Windows;

/// <summary>The loading screen between two screens. On the way back to a ride, it stays until the surroundings are loaded.</summary>
sealed class TransitionLoadingScreen : LoadingScreen
{
    protected override Task OnBeforeHide(FlowContext context) =>
        context.TargetActiveState?.Name == "Game" ? EnvironmentPagingManager.LoadUnderCover(DestroyToken) : Task.CompletedTask;
}
