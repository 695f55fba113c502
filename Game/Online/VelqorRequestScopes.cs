using Quorvik.Core.Logging;

/// <summary>Within this scope, failed requests aren't reported to the player.</summary>
sealed class VelqorRequestSilentContinueScope : IDisposable
{
    bool m_isClosed;

    public VelqorRequestSilentContinueScope() => Log.Info(LogID.HX_CORE, "VelqorRequestSilentContinueScope Start. Ref count: {0}",
        ++HxVelqorErrorHandler.SilentContinueCount);

    public void Dispose()
    {
        if (m_isClosed) return;
        m_isClosed = true;
        Log.Info(LogID.HX_CORE, "VelqorRequestSilentContinueScope Dispose. Ref count: {0}", --HxVelqorErrorHandler.SilentContinueCount);
    }
}

/// <summary>Within this scope, failed requests are repeated until they succeed. Has no effect when forceRetry is false.</summary>
sealed class VelqorRequestForceRetryScope : IDisposable
{
    bool m_forceRetry;

    public VelqorRequestForceRetryScope(bool forceRetry)
    {
        m_forceRetry = forceRetry;
        if (forceRetry)
            Log.Info(LogID.HX_CORE, "VelqorRequestForceRetryScope Start. Ref count: {0}", ++HxVelqorErrorHandler.ForceMustRetryCount);
    }

    public void Dispose()
    {
        if (!m_forceRetry) return;
        m_forceRetry = false;
        Log.Info(LogID.HX_CORE, "VelqorRequestForceRetryScope Dispose. Ref count: {0}", --HxVelqorErrorHandler.ForceMustRetryCount);
    }
}
