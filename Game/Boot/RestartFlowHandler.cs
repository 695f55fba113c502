using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Starts the game anew within the running program, as after taking over another saved game.</summary>
static class RestartFlowHandler
{
    static readonly Listeners<Action> s_begun = new(), s_ended = new();

    /// <summary>Before anything is taken down.</summary>
    public static event Action? OnRestartFlowBegin { add => s_begun.Add(value); remove => s_begun.Remove(value); }
    /// <summary>All is taken down, and the game starts again.</summary>
    public static event Action? OnRestartFlowEnded { add => s_ended.Add(value); remove => s_ended.Remove(value); }

    /// <summary>A restart was asked for during the start; it follows.</summary>
    public static bool IsRestartQueued { get; private set; }
    public static bool IsRestarting { get; private set; }
    /// <summary>For long work that a restart must stop.</summary>
    public static CancellationToken CancelToken => RestartTokenSource.Token;
    /// <summary>Another one after each restart.</summary>
    public static CancellationTokenSource RestartTokenSource { get; private set; } = new();

    /// <summary>Each start of the game calls it.</summary>
    public static void Initialise() => RestartTokenSource = new();

    /// <summary>Returns at once.</summary>
    public static void RestartGame()
    {
        if (BootProgressManager.Progress <= BootProgressManager.BootProgress.Consent)
        {
            Log.Info(LogID.BOOT, "RestartFlowHandler - restart queued.");
            IsRestartQueued = true;
            return;
        }
        if (IsRestarting) return;
        Log.Info(LogID.BOOT, "RestartFlowHandler - restart triggered.");
        IsRestartQueued = false;
        IsRestarting = true;
        RestartTokenSource.Cancel();
        s_begun.All?.Invoke();
        RestartAsync().Forget();
    }

    static async Task RestartAsync()
    {
        await Loop.NextFrame();
        await Loop.Until(static () => !FlowManager.Instance.IsTransitioning);
        Log.Info(LogID.BOOT, "RestartFlowHandler - restart flow starting.");
        FlowManager.Instance.OnTransitionStateChanged += OnRestartingStateChanged;
        FlowManager.Instance.Restart();
    }

    static void OnRestartingStateChanged(FlowManager.TransitionState state)
    {
        if (state != FlowManager.TransitionState.PushingStates) return;
        FlowManager.Instance.OnTransitionStateChanged -= OnRestartingStateChanged;
        // Not earlier: screens that are being closed still use them.
        DestroyAllSimpleSingletons();
        IsRestarting = false;
        s_ended.All?.Invoke();
    }

    /// <summary>The journal tells which managers the last game had made, and which it never came to need.</summary>
    static void DestroyAllSimpleSingletons()
    {
        var destroyed = SimpleSingletons.DestroyAll();
        Log.Info(LogID.BOOT, "SimpleSingletons destroyed when restarting: [{0}]", Names(destroyed));
        Type[] all = [.. typeof(RestartFlowHandler).Assembly.GetTypes(), .. typeof(SimpleSingletons).Assembly.GetTypes()];
        var managers = all.Where(static type => !type.IsAbstract && TypeUtils.IsSubclassOfRawGeneric(type, typeof(SimpleSingleton<>)));
        Log.Info(LogID.BOOT, "SimpleSingletons with no instance when restarting: [{0}]", Names(managers.Except(destroyed)));
    }

    static string Names(IEnumerable<Type> types) => string.Join(", ", types.Select(static type => type.FullName));

    [AtStart]
    static void Reset()
    {
        s_begun.Clear();
        s_ended.Clear();
        IsRestartQueued = IsRestarting = false;
        RestartTokenSource = new();
    }
}
