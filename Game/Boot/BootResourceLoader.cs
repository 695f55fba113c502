using Quorvik.TreeFlowManager;

/// <summary>Goes on with the start as soon as its own state is entered.</summary>
sealed class BootResourceLoader : Component, IStatePushHandler
{
    public Task OnPush(FlowContext context)
    {
        FlowManager.Instance.ReliableTrigger("BootResources", false, null);
        return Task.CompletedTask;
    }
}
