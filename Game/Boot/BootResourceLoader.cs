using Quorvik.TreeFlowManager;

/// <summary>Opens the title screen when the boot state has finished.</summary>
sealed class BootResourceLoader : Component, IStatePushHandler
{
    public Task OnPush(FlowContext context)
    {
        FlowManager.Instance.ReliableTrigger("BootResources", true, HxFlowManager.BOOT_LOADING_SCREEN);
        return Task.CompletedTask;
    }
}
