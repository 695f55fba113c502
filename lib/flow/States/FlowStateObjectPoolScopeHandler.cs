using Quorvik.Core;

namespace Quorvik.TreeFlowManager;

/// <summary>
/// Keeps an object pool scope open while its state is open, and optionally creates the copies before the state is shown. This game
/// doesn't use it.
/// </summary>
public sealed class FlowStateObjectPoolScopeHandler(int scopeID) : Component, IStatePushHandler, IStatePopHandler
{
    CancellationTokenSource? m_prewarming;
    bool m_isOpen;

    public ObjectPoolPrewarmerProfile? Profile { get; init; }
    public bool AutoPrewarm { get; init; }
    /// <summary>The frame rate to keep while copies are created; 0 creates all at once.</summary>
    public int TargetPrewarmRateLimitFPS { get; init; }

    public async Task OnPush(FlowContext context)
    {
        var scope = ObjectPoolManager.Instance.PushScope(scopeID, Profile);
        m_isOpen = true;
        if (!AutoPrewarm || Profile == null) return;
        m_prewarming = new();
        await scope.PrewarmPool(TargetPrewarmRateLimitFPS, m_prewarming.Token);
    }

    public Task OnPop(FlowContext context)
    {
        m_prewarming?.Cancel();
        m_prewarming?.Dispose();
        m_prewarming = null;
        if (m_isOpen && ObjectPoolManager.Exists) ObjectPoolManager.Instance.PopScope(scopeID);
        m_isOpen = false;
        return Task.CompletedTask;
    }
}
