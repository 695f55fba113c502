namespace Quorvik.Core;

/// <summary>An event with one listener, whose result can be awaited.</summary>
public sealed class AwaitableEvent<TResult, T1>
{
    public delegate Task<TResult> AwaitableActionDelegate(T1 t1);

    AwaitableActionDelegate? m_delegate;
    bool m_isRunning;

    /// <summary>Replaces the previous listener. Returns false while the event is being raised.</summary>
    public bool AddListener(AwaitableActionDelegate listener)
    {
        if (m_isRunning) return false;
        m_delegate = listener;
        return true;
    }

    public bool RemoveListener(AwaitableActionDelegate listener)
    {
        if (m_isRunning) return false;
        if (m_delegate == listener) m_delegate = null;
        return true;
    }

    public async Task<TResult> Invoke(T1 t1)
    {
        if (m_isRunning) throw new SystemException("Already running.");
        if (m_delegate == null) throw new InvalidOperationException("Nobody is there to answer.");
        m_isRunning = true;
        try { return await m_delegate(t1); }
        finally { m_isRunning = false; }
    }

    public void Reset()
    {
        m_delegate = null;
        m_isRunning = false;
    }
}
