namespace Quorvik.Core;

/// <summary>How many copies of which prefabs a scope creates in advance. A profile can be used by one open scope at a time.</summary>
public sealed class ObjectPoolPrewarmerProfile(params (Prefab Prefab, int Count)[] prewarmData)
{
    public IReadOnlyList<(Prefab Prefab, int Count)> PrewarmData => prewarmData;
    public int ActiveScopeID { get; internal set; } = ObjectPoolScope.InvalidScopeID;
}
