namespace Quorvik.Core;

/// <summary>How many free copies of which prefabs a scope should hold; serves one open scope at a time.</summary>
public sealed class ObjectPoolPrewarmerProfile(params (Prefab Prefab, int Count)[] prewarmData)
{
    public IReadOnlyList<(Prefab Prefab, int Count)> PrewarmData => prewarmData;
    public int ActiveScopeID { get; internal set; } = ObjectPoolScope.InvalidScopeID;
}
