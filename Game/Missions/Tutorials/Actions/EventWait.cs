/// <summary>
/// Waits for an event once and then unsubscribes: `EventWait.Once(on => ride.Ended += on, off => ride.Ended -= off, stop)`. With a test, it
/// waits for the first matching event.
/// </summary>
static class EventWait
{
    public static async Task Once(Action<Action> begin, Action<Action> end, CancellationToken stop)
    {
        var heard = new TaskCompletionSource();
        void Listen() => heard.TrySetResult();
        begin(Listen);
        try { await heard.Task.WaitAsync(stop); }
        finally { end(Listen); }
    }

    public static async Task<T> Once<T>(Action<Action<T>> begin, Action<Action<T>> end, CancellationToken stop, Func<T, bool>? test = null)
    {
        var heard = new TaskCompletionSource<T>();
        void Listen(T value)
        {
            if (test?.Invoke(value) != false) heard.TrySetResult(value);
        }
        begin(Listen);
        try { return await heard.Task.WaitAsync(stop); }
        finally { end(Listen); }
    }

    public static async Task<(T1, T2)> Once<T1, T2>(Action<Action<T1, T2>> begin, Action<Action<T1, T2>> end, CancellationToken stop,
        Func<T1, T2, bool>? test = null)
    {
        var heard = new TaskCompletionSource<(T1, T2)>();
        void Listen(T1 one, T2 two)
        {
            if (test?.Invoke(one, two) != false) heard.TrySetResult((one, two));
        }
        begin(Listen);
        try { return await heard.Task.WaitAsync(stop); }
        finally { end(Listen); }
    }
}
