namespace Quorvik.TreeFlowManager;

/// <summary>What a trigger carries to a state that shows one more scene.</summary>
public interface IBundleSceneStateData
{
    string AssetBundleName { get; }
    string SceneName { get; }
}
