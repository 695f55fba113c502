using Quorvik.Assets;

namespace Quorvik.TreeFlowManager;

/// <summary>Keeps bundles loaded during a phase of the game. This game doesn't use it.</summary>
public sealed class BundleScopeStateBehaviour(params string[] assetBundles) : FlowStateBehaviour, IPhaseStateLoadableBehavior
{
    AssetBundlePreloadScope? m_assetBundlePreloadScope;

    public override float LoadingProgress => m_assetBundlePreloadScope?.Progress ?? 0;
    public override float UnloadingProgress => m_assetBundlePreloadScope == null ? 1 : 0;

    public Task Load(FlowContext context)
    {
        m_assetBundlePreloadScope = new($"{Owner.Name} <BundleScopeStateBehaviour>");
        foreach (string bundle in assetBundles) m_assetBundlePreloadScope.AddAssetBundle(bundle);
        return m_assetBundlePreloadScope.LoadAssetBundles();
    }

    public Task Unload()
    {
        m_assetBundlePreloadScope?.UnloadAssetBundles();
        m_assetBundlePreloadScope = null;
        return Task.CompletedTask;
    }
}
