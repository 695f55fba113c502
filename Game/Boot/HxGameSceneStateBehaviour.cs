using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>The flow state of riding. Objects that are created during a ride belong to the scene of the valley.</summary>
sealed class HxGameSceneStateBehaviour(PlatformSceneField targetScene) : SceneStateBehaviour(targetScene)
{
    Scene? m_environment;
    IDisposable? m_view;

    public override async Task OnPush(FlowContext context)
    {
        // The first frame takes longest, so it is drawn while the loading screen still covers it.
        m_view = LevelLoadingManager.Instance.ShowEnvironment();
        await base.OnPush(context);
        m_environment = LevelLoadingManager.Instance.EnvironmentScene;
        if (m_environment != null) PushActiveScene(m_environment);
    }

    public override async Task OnPop(FlowContext context)
    {
        if (m_environment != null)
        {
            PopActiveScene();
            // The valley stays loaded, but objects that the ride has put into it are removed.
            if (ObjectPoolManager.Exists) ObjectPoolManager.Instance.DespawnAll(m_environment);
            m_environment = null;
        }
        await base.OnPop(context);
        m_view?.Dispose();
    }
}
