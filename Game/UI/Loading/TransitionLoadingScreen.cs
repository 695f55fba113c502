using Quorvik.TreeFlowManager;
using Quorvik.Windows;

/// <summary>Covers the way from one place to another; back on a ride it stays until the valley stands around the rider.</summary>
sealed class TransitionLoadingScreen : LoadingScreen
{
    protected override Task OnBeforeHide(FlowContext context) =>
        context.TargetActiveState?.Name == "Game" ? EnvironmentPagingManager.LoadUnderCover(DestroyToken) : Task.CompletedTask;
}
