using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>The name of a scene, and of the bundle that it needs, if any.</summary>
public sealed record SceneField(string ScenePath, string AssetBundle = "");

/// <summary>A scene that can differ between platforms.</summary>
public sealed record PlatformSceneField(params PlatformSceneField.PlatformScenePair[] PlatformSceneList)
{
    /// <summary>Null if there is no scene for this platform.</summary>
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
