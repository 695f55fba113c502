/// <summary>Passed with a trigger to a state that loads several more scenes.</summary>
interface IBundleMultiSceneStateData
{
    IReadOnlyList<SceneBundlePair> Scenes { get; }
    /// <summary>The scene for new objects; it may differ from the loaded ones.</summary>
    string ActiveScene { get; }

    readonly record struct SceneBundlePair(string SceneName, string BundleName);
}
