using Quorvik.TreeFlowManager;

/// <summary>Leads from the boot state to the title.</summary>
sealed class BootResourceLoader : Component, IStatePushHandler
{
    public Task OnPush(FlowContext context)
    {
        FlowManager.Instance.ReliableTrigger("BootResources", true, HxFlowManager.BOOT_LOADING_SCREEN);
        return Task.CompletedTask;
    }
}
