using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>The name of a scene, and of the bundle with what it shows when that is not always there.</summary>
public sealed record SceneField(string ScenePath, string AssetBundle = "");

/// <summary>A scene that may be another one on other platforms.</summary>
public sealed record PlatformSceneField(params PlatformSceneField.PlatformScenePair[] PlatformSceneList)
{
    /// <summary>Null when there is none for this platform.</summary>
    public SceneField? GetScenePathAndAssetBundleName()
    {
        foreach (var pair in PlatformSceneList)
            if (pair.PlatformFlag.IsValidForActivePlatform()) return pair.ScenePath;
        return null;
    }

    public static implicit operator PlatformSceneField(string scenePath) => new SceneField(scenePath);
    public static implicit operator PlatformSceneField(SceneField scene) =>
        new(new PlatformScenePair(PlatformUtility.Platform.Everything, scene));

    public sealed record PlatformScenePair(PlatformUtility.Platform PlatformFlag, SceneField ScenePath);
}
