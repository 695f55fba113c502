namespace Quorvik.Core;

/// <summary>
/// Calls listeners one after another and waits for each. Listeners added or removed in the meantime take effect afterwards.
/// </summary>
sealed class AwaitableListeners<TListener> where TListener : Delegate
{
    readonly List<TListener> m_delegates = [], m_toRemove = [], m_toAdd = [];
    bool m_isRunning;
    int m_resets;

    public bool Add(TListener listener)
    {
        var into = m_isRunning ? m_toAdd : m_delegates;
        bool isNew = !into.Contains(listener);
        if (isNew) into.Add(listener);
        return isNew || m_isRunning;
    }

    public bool Remove(TListener listener)
    {
        if (!m_isRunning) return m_delegates.Remove(listener);
        if (!m_toRemove.Contains(listener)) m_toRemove.Add(listener);
        return true;
    }

    public async Task Invoke(Func<TListener, Task> call)
    {
        if (m_isRunning) throw new SystemException("Already running.");
        m_isRunning = true;
        int resets = m_resets;
        try
        {
            for (int i = 0; i < m_delegates.Count; i++)
            {
                await call(m_delegates[i]);
                if (resets != m_resets) throw new InvalidOperationException("The event was reset while it was being raised.");
            }
        }
        finally
        {
            if (resets == m_resets) Settle();
        }
    }

    public void Reset()
    {
        m_resets++;
        m_delegates.Clear();
        m_toRemove.Clear();
        m_toAdd.Clear();
        m_isRunning = false;
    }

    void Settle()
    {
        m_isRunning = false;
        foreach (var listener in m_toRemove) m_delegates.Remove(listener);
        foreach (var listener in m_toAdd) Add(listener);
        m_toRemove.Clear();
        m_toAdd.Clear();
    }
}
