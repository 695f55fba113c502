/// <summary>What a trigger carries to a state that shows several more scenes.</summary>
interface IBundleMultiSceneStateData
{
    IReadOnlyList<SceneBundlePair> Scenes { get; }
    /// <summary>New objects go into this one; it may be none of them.</summary>
    string ActiveScene { get; }

    readonly record struct SceneBundlePair(string SceneName, string BundleName);
}
