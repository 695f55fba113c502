/// <summary>Tells somebody that something is going on, and when it is over.</summary>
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
