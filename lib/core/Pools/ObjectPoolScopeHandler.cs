namespace Quorvik.Core;

/// <summary>
/// Keeps a pool scope open while its object is active, and optionally creates its copies in advance. This game doesn't use it.
/// </summary>
public sealed class ObjectPoolScopeHandler : Component
{
    Routine? m_prewarm;

    public int ScopeID { get; init; } = ObjectPoolScope.GenericScopeID;
    public ObjectPoolPrewarmerProfile? Profile { get; init; }
    public bool AutoPrewarm { get; init; }
    public int TargetPrewarmRateLimitFPS { get; init; } = 30;

    protected override void OnEnable()
    {
        var scope = ObjectPoolManager.Instance.PushScope(ScopeID, Profile);
        if (AutoPrewarm) m_prewarm = Run(stop => scope.PrewarmPool(TargetPrewarmRateLimitFPS, stop));
    }

    protected override void OnDisable()
    {
        m_prewarm?.Stop();
        if (ObjectPoolManager.Exists) ObjectPoolManager.Instance.PopScope(ScopeID);
    }
}
