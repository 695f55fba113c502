namespace Quorvik.TreeFlowManager;

/// <summary>The object with which a trigger specifies the additional scene of a state.</summary>
public interface IBundleSceneStateData
{
    string AssetBundleName { get; }
    string SceneName { get; }
}
