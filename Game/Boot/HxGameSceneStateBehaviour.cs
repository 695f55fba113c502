using Quorvik.Core;
using Quorvik.TreeFlowManager;

/// <summary>The state of riding: what comes into being during a ride stands in the valley.</summary>
sealed class HxGameSceneStateBehaviour(PlatformSceneField targetScene) : SceneStateBehaviour(targetScene)
{
    Scene? m_environment;
    IDisposable? m_view;

    public override async Task OnPush(FlowContext context)
    {
        // The first picture takes longest, and the loading screen still covers it.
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
            // The valley stays, but what the ride has put into it goes.
            if (ObjectPoolManager.Exists) ObjectPoolManager.Instance.DespawnAll(m_environment);
            m_environment = null;
        }
        await base.OnPop(context);
        m_view?.Dispose();
    }
}
