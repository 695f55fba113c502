using Quorvik.Assets;
using Quorvik.TreeFlowManager;

/// <summary>
/// Frees memory before the flow goes on: in the scene of a loading screen, it makes the next scene load into what the last left.
/// </summary>
sealed class UnloadResourcesLoadingScreen : Component, IStatePushHandler
{
    public async Task OnPush(FlowContext context)
    {
        await AssetBundleManager.Instance.UnloadUnusedAssets();
        Memory.GiveBack();
    }
}
