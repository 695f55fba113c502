namespace Quorvik.Core;

/// <summary>Keeps a pool scope open, and fills it, while its object is on.</summary>
public sealed class ObjectPoolScopeHandler : Component
{
    Routine? m_prewarm;

    public int ScopeID { get; init; } = ObjectPoolScope.GenericScopeID;
    public ObjectPoolPrewarmerProfile? Profile { get; init; }
    public int TargetPrewarmRateLimitFPS { get; init; } = 30;

    protected override void OnEnable()
    {
        var scope = ObjectPoolManager.Instance.PushScope(ScopeID, Profile);
        m_prewarm = Run(stop => scope.PrewarmPool(TargetPrewarmRateLimitFPS, stop));
    }

    protected override void OnDisable()
    {
        m_prewarm?.Stop();
        if (ObjectPoolManager.Exists) ObjectPoolManager.Instance.PopScope(ScopeID);
    }
}
