namespace Engine;

/// <summary>Counts open handles. Handles may be disposed in any order, and more than once.</summary>
sealed class Holds(Action? changed = null)
{
    readonly List<Handle> m_open = [];
    readonly Action? m_changed = changed;

    public bool Any => m_open.Count > 0;
    public string Reasons => string.Join(", ", m_open.Select(handle => handle.Reason));

    public IDisposable Open(string reason = "")
    {
        var handle = new Handle(this, reason);
        m_open.Add(handle);
        m_changed?.Invoke();
        return handle;
    }

    public void Forget() => m_open.Clear();

    sealed class Handle(Holds holds, string reason) : IDisposable
    {
        public string Reason => reason;

        public void Dispose()
        {
            if (holds.m_open.Remove(this)) holds.m_changed?.Invoke();
        }
    }
}
