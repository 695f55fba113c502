using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

/// <summary>Opens and closes the loading screen of a transition.</summary>
sealed class LoadingCover(FlowMachine machine)
{
    readonly LoadedScene m_loadingScene = new();
    readonly List<IStatePushHandler> m_pushHandlers = [];
    readonly List<IStatePopHandler> m_popHandlers = [];

    /// <summary>The name of the open loading screen; null if there is none.</summary>
    public string? Name { get; private set; }

    /// <summary>Errors are only logged, because the transition also works without a loading screen.</summary>
    public async Task ShowLoadingAsync(string name, FlowContext context)
    {
        Log.Verbose(LogID.FLOW_SYSTEM, "Start Showing Loading Screen - {0} (Frame:{1})", name, Clock.Frame);
        Name = name;
        if (Find(name) is not { } scene)
        {
            Log.Error(LogID.FLOW_SYSTEM, "Unable to find loading screen: {0}", name);
            return;
        }
        try
        {
            await m_loadingScene.Load(scene);
            foreach (var root in m_loadingScene.Scene!.Roots)
            {
                if (root.Get<IStatePushHandler>() is { } push) m_pushHandlers.Add(push);
                if (root.Get<IStatePopHandler>() is { } pop) m_popHandlers.Add(pop);
            }
            foreach (var handler in m_pushHandlers) await handler.OnPush(context);
        }
        catch (Exception error) { Log.Exception(LogID.FLOW_SYSTEM, "{0}", error); }
        Log.Verbose(LogID.FLOW_SYSTEM, "End Showing Loading Screen - {0} (Frame:{1})", name, Clock.Frame);
    }

    public async Task HideLoadingAsync(FlowContext context)
    {
        Log.Verbose(LogID.FLOW_SYSTEM, "Start Hiding Loading Screen - {0} (Frame:{1})", Name, Clock.Frame);
        foreach (var handler in m_popHandlers)
            try { await handler.OnPop(context); }
            catch (Exception error) { Log.Exception(LogID.FLOW_SYSTEM, "{0}", error); }
        m_pushHandlers.Clear();
        m_popHandlers.Clear();
        await m_loadingScene.Unload();
        Log.Verbose(LogID.FLOW_SYSTEM, "End Hiding Loading Screen - {0} (Frame:{1})", Name, Clock.Frame);
        Name = null;
    }

    SceneField? Find(string name)
    {
        foreach (var pair in machine.LoadingSceneKVP)
            if (pair.Name == name) return pair.ScenePath.GetScenePathAndAssetBundleName();
        return null;
    }
}
