namespace Quorvik.Core;

/// <summary>An event that calls its listeners one after another and waits for each of them.</summary>
public sealed class AwaitableEventVoid<T1>
{
    public delegate Task AwaitableActionDelegate(T1 t1);

    readonly AwaitableListeners<AwaitableActionDelegate> m_delegates = new();

    public bool AddListener(AwaitableActionDelegate listener) => m_delegates.Add(listener);
    public bool RemoveListener(AwaitableActionDelegate listener) => m_delegates.Remove(listener);
    public Task Invoke(T1 t1) => m_delegates.Invoke(listener => listener(t1));
    public void Reset() => m_delegates.Reset();
}

/// <summary>The same with two arguments.</summary>
public sealed class AwaitableEventVoid<T1, T2>
{
    public delegate Task AwaitableActionDelegate(T1 t1, T2 t2);

    readonly AwaitableListeners<AwaitableActionDelegate> m_delegates = new();

    public bool AddListener(AwaitableActionDelegate listener) => m_delegates.Add(listener);
    public bool RemoveListener(AwaitableActionDelegate listener) => m_delegates.Remove(listener);
    public Task Invoke(T1 t1, T2 t2) => m_delegates.Invoke(listener => listener(t1, t2));
    public void Reset() => m_delegates.Reset();
}
