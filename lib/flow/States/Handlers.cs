namespace Quorvik.TreeFlowManager;

// Implement these interfaces on components of the root objects in a state's scene to react to changes of the state.

/// <summary>Called when the state is opened, after its scene was loaded.</summary>
public interface IStatePushHandler
{
    Task OnPush(FlowContext context);
}

/// <summary>Called when the state becomes the active one.</summary>
public interface IStateEnterHandler
{
    Task OnEnter(FlowContext context);
}

/// <summary>Called when the state stops being the active one.</summary>
public interface IStateExitHandler
{
    Task OnExit(FlowContext context);
}

/// <summary>Called when the state is closed, before its scene is unloaded.</summary>
public interface IStatePopHandler
{
    Task OnPop(FlowContext context);
}

/// <summary>Called when a trigger leads to the state that is already active.</summary>
public interface ISelfTriggerHandler
{
    Task OnTriggerToSelf(FlowContext context);
}

/// <summary>Called on the active state when all triggers are done and the loading screen is closed.</summary>
public interface IFlowCompleteHandler
{
    void OnFlowComplete(FlowContext context);
}

/// <summary>Contributes to the progress of loading screens, 0 to 1.</summary>
public interface IStateProgressHandler
{
    float LoadingProgress { get; }
}

/// <summary>Called when the state's scene is loaded and all handlers were found.</summary>
public interface IStateLoadHandler
{
    void OnLoad();
}

/// <summary>Called before the state's scene is unloaded.</summary>
public interface IStateUnloadHandler
{
    Task OnUnload();
}
