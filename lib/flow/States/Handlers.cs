namespace Quorvik.TreeFlowManager;

// Components on the root objects of a state's scene implement these to hear what the flow does with the state.

/// <summary>Called when the state is pushed, after its scene was loaded.</summary>
public interface IStatePushHandler
{
    Task OnPush(FlowContext context);
}

/// <summary>Called when the state becomes the active one.</summary>
public interface IStateEnterHandler
{
    Task OnEnter(FlowContext context);
}

/// <summary>Called when the active state is left.</summary>
public interface IStateExitHandler
{
    Task OnExit(FlowContext context);
}

/// <summary>Called when the state is popped, before its scene is unloaded.</summary>
public interface IStatePopHandler
{
    Task OnPop(FlowContext context);
}

/// <summary>Called when a trigger leads to the state that is active already.</summary>
public interface ISelfTriggerHandler
{
    Task OnTriggerToSelf(FlowContext context);
}

/// <summary>Called when all triggers are done and the loading screen is gone, with this state active.</summary>
public interface IFlowCompleteHandler
{
    void OnFlowComplete(FlowContext context);
}

/// <summary>Adds to the progress that loading screens show, 0 to 1.</summary>
public interface IStateProgressHandler
{
    float LoadingProgress { get; }
}

/// <summary>Called when the state's scene is there and all its handlers are known.</summary>
public interface IStateLoadHandler
{
    void OnLoad();
}

/// <summary>Called before the state's scene is unloaded.</summary>
public interface IStateUnloadHandler
{
    Task OnUnload();
}
