using Quorvik.Assets;

namespace Quorvik.TreeFlowManager;

/// <summary>A loaded scene and its bundle, which are released together.</summary>
public sealed class LoadedScene : IProgress<float>
{
    string m_bundle = "";
    float m_built;
    bool m_isLoading;
    AssetBundleLoadLevelOperation? m_operation;

    public Scene? Scene { get; private set; }
    /// <summary>1 when the scene is loaded.</summary>
    public float Progress => m_isLoading ? m_operation?.Progress ?? m_built : Scene == null ? 0 : 1;

    void IProgress<float>.Report(float value) => m_built = value;

    /// <summary>Uses a scene that is already loaded.</summary>
    public bool TryAdopt(SceneField field) => (Scene = Scenes.Find(field.ScenePath)) != null;

    public async Task Load(SceneField field, LoadSceneMode mode = LoadSceneMode.Additive)
    {
        m_built = 0;
        m_isLoading = true;
        try
        {
            Scene = field.AssetBundle.Length > 0 ? await LoadFromBundle(field, mode) : await LoadOwn(field, mode);
        }
        finally { m_isLoading = false; }
    }

    public async Task Unload()
    {
        if (Scene is { IsLoaded: true }) await Scenes.Unload(Scene);
        Scene = null;
        if (m_bundle.Length > 0) AssetBundleManager.Instance.UnloadAssetBundle(m_bundle, this);
        m_bundle = "";
    }

    async Task<Scene> LoadOwn(SceneField field, LoadSceneMode mode)
    {
        Scene[] before = mode == LoadSceneMode.Single ? [.. Scenes.Loaded] : [];
        var scene = await Scenes.Load(field.ScenePath, this);
        foreach (var old in before) await Scenes.Unload(old);
        return scene;
    }

    async Task<Scene> LoadFromBundle(SceneField field, LoadSceneMode mode)
    {
        m_bundle = field.AssetBundle;
        AssetBundleManager.Instance.LoadAssetBundle(m_bundle, this);
        m_operation = AssetBundleManager.Instance.LoadLevelAsync(m_bundle, field.ScenePath, mode);
        try
        {
            if (m_operation != null) await m_operation.WaitForCompletion();
            return m_operation?.Scene ?? throw new InvalidOperationException($"The scene {field.ScenePath} could not be loaded.");
        }
        finally { m_operation = null; }
    }
}
