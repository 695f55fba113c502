using Quorvik.Core.Logging;

namespace Quorvik.TreeFlowManager;

/// <summary>
/// A state with its own scene and a second one that the trigger specifies. New objects are added to the second scene. This game doesn't
/// use it.
/// </summary>
public sealed class BundleSceneStateBehaviour(PlatformSceneField targetScene) : SceneStateBehaviour(targetScene)
{
    readonly LoadedScene m_contextualScene = new();
    bool m_hasContextualScene;

    public override string ToString() => $"{Owner.Name} <BundleSceneStateBehaviour>";

    protected override int SceneCount => 2;
    protected override float ScenesProgress => base.ScenesProgress + (m_hasContextualScene ? m_contextualScene.Progress : 1);

    protected override async Task LoadScenes(FlowContext context)
    {
        m_hasContextualScene = context.UserDataCanCast<IBundleSceneStateData>();
        if (m_hasContextualScene)
        {
            var data = context.GetUserData<IBundleSceneStateData>();
            await m_contextualScene.Load(new(data.SceneName, data.AssetBundleName));
            PushActiveScene(m_contextualScene.Scene!);
        }
        else
            Log.Error(LogID.FLOW_SYSTEM, "{0}: IBundleSceneStateData expected! Please pass it in during Trigger() call.",
                context.TargetActiveState?.Name);
        await base.LoadScenes(context);
    }

    protected override void CollectHandlers()
    {
        base.CollectHandlers();
        RegisterRootObjectHandlers(m_contextualScene.Scene);
    }

    protected override async Task UnloadScenes()
    {
        await base.UnloadScenes();
        if (m_contextualScene.Scene == null) return;
        await m_contextualScene.Unload();
        PopActiveScene();
    }
}
