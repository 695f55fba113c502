using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>A state that loads a scene of its own and all scenes that the trigger names. This game doesn't use it.</summary>
sealed class MultiSceneStateBehaviour(PlatformSceneField targetScene) : SceneStateBehaviour(targetScene)
{
    /// <summary>Share of the progress bar for loading; the rest is for initialising the scenes.</summary>
    const float LoadingShare = 0.9f;

    readonly List<IBundleMultiSceneStateData.SceneBundlePair> m_extraSceneDefs = [];
    readonly List<LoadedScene> m_extraScenes = [];
    bool m_extraSceneWasActiveScene;

    public override float LoadingProgress =>
        IsReferenced ? ScenesProgress / SceneCount * LoadingShare + HandlersProgress * (1 - LoadingShare) : 0;

    protected override int SceneCount => m_extraSceneDefs.Count + 1;

    protected override float ScenesProgress
    {
        get
        {
            float sum = base.ScenesProgress;
            foreach (var scene in m_extraScenes) sum += scene.Progress;
            return sum;
        }
    }

    /// <summary>If the trigger doesn't name the scenes, none is loaded.</summary>
    protected override async Task LoadScenes(FlowContext context)
    {
        if (!TakeSceneDefs(context)) return;
        await base.LoadScenes(context);
        using (new StopwatchLog("Loading scenes"))
        {
            Log.Info(LogID.HX_CORE, "MultiSceneStateBehaviour:{0}:Load (Frame:{1})", Owner.Name, Clock.Frame);
            var loading = new List<Task>();
            foreach (var (name, bundle) in m_extraSceneDefs)
            {
                var scene = new LoadedScene();
                m_extraScenes.Add(scene);
                if (!scene.TryAdopt(new(name, bundle))) loading.Add(scene.Load(new(name, bundle)));
            }
            await Task.WhenAll(loading);
        }
        Log.Info(LogID.HX_CORE, "MultiSceneStateBehaviour:{0}:Load Complete! (FrameMain:{1})", Owner.Name, Clock.Frame);
        string activeScene = context.GetUserData<IBundleMultiSceneStateData>().ActiveScene;
        int active = m_extraSceneDefs.FindIndex(scene => scene.SceneName == activeScene);
        m_extraSceneWasActiveScene = active >= 0;
        if (m_extraSceneWasActiveScene) PushActiveScene(m_extraScenes[active].Scene!);
    }

    protected override void CollectHandlers()
    {
        base.CollectHandlers();
        foreach (var scene in m_extraScenes) RegisterRootObjectHandlers(scene.Scene);
    }

    protected override async Task UnloadScenes()
    {
        if (m_extraSceneWasActiveScene) PopActiveScene();
        m_extraSceneWasActiveScene = false;
        await Task.WhenAll(m_extraScenes.Select(static scene => scene.Unload()));
        m_extraScenes.Clear();
        await base.UnloadScenes();
    }

    bool TakeSceneDefs(FlowContext context)
    {
        m_extraSceneDefs.Clear();
        if (!context.UserDataCanCast<IBundleMultiSceneStateData>())
        {
            Log.Error(LogID.HX_CORE,
                "MultiSceneStateBehaviour:{0}: IBundleMultiSceneStateData expected! Please pass it in during Trigger() call.", Owner.Name);
            return false;
        }
        m_extraSceneDefs.AddRange(context.GetUserData<IBundleMultiSceneStateData>().Scenes);
        foreach (var (name, bundle) in m_extraSceneDefs)
        {
            if (!string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(bundle)) continue;
            if (string.IsNullOrEmpty(name))
                Log.Error(LogID.HX_CORE, "MultiSceneStateBehaviour: Empty or null target scene provided");
            else
                Log.Error(LogID.HX_CORE, "MultiSceneStateBehaviour:{0}:Empty or null bundle name provided for scene: {1}",
                    Owner.Name, name);
            return false;
        }
        return true;
    }
}
