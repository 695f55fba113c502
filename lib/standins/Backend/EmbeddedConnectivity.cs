namespace Quorvik.StandIns;

/// <summary>Reports that the machine is always connected, as needed for the embedded backend. Tests can change it.</summary>
public sealed class EmbeddedConnectivity : INetworkConnectivity
{
    static readonly List<Action<bool>> s_listeners = [];

    public static bool IsOnline
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var listener in s_listeners.ToArray()) listener(value);
        }
    } = true;

    Action<bool>? m_changed;

    public bool GetNetworkState() => IsOnline;

    public void Start(Action<bool> changed) => s_listeners.Add(m_changed = changed);

    public void Stop()
    {
        if (m_changed != null) s_listeners.Remove(m_changed);
    }

    [AtStart]
    static void Reset()
    {
        s_listeners.Clear();
        IsOnline = true;
    }
}
