/// <summary>Calls an action with true at the start of some work, and with false at its end.</summary>
sealed class BoolInProgressScope : IDisposable
{
    readonly Action<bool> m_setBoolCallback;
    bool m_isOpen = true;

    public BoolInProgressScope(Action<bool> setBoolCallback)
    {
        m_setBoolCallback = setBoolCallback;
        setBoolCallback(true);
    }

    public void Dispose()
    {
        if (!m_isOpen) return;
        m_isOpen = false;
        m_setBoolCallback(false);
    }
}
