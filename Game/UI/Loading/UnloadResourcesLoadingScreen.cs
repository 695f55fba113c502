using Quorvik.Assets;
using Quorvik.TreeFlowManager;

/// <summary>
/// Frees memory between two screens. Add it to a loading screen, so that the next scene can use the memory of the last one.
/// </summary>
sealed class UnloadResourcesLoadingScreen : Component, IStatePushHandler
{
    public async Task OnPush(FlowContext context)
    {
        await AssetBundleManager.Instance.UnloadUnusedAssets();
        Memory.GiveBack();
    }
}
