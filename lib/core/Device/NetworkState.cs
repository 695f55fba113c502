using Quorvik.Core.Logging;
using Quorvik.StandIns;

namespace Quorvik.Core;

/// <summary>
/// Whether the machine is connected to a network. If it is not connected at the start, the state is Unknown until it changes.
/// </summary>
public sealed class NetworkState : SimpleSingleton<NetworkState>
{
    static readonly int s_category = EngineLog.CreateCategory("NetworkState");

    /// <summary>Keeps the listeners when a soft restart creates a new NetworkState.</summary>
    static readonly Listeners<Action<Status>> s_changed = new();

    readonly INetworkConnectivity m_networkConnectivity = MakeConnectivity();
    Status m_currentState = Status.Unknown;

    public NetworkState()
    {
        if (m_networkConnectivity.GetNetworkState()) m_currentState = Status.Online;
        m_networkConnectivity.Start(connected => Set(connected ? Status.Online : Status.Offline));
    }

    public enum Status { Offline, Online, Unknown }

    /// <summary>Creates the object that watches the network; replaced by stand-ins and tests.</summary>
    public static Func<INetworkConnectivity> MakeConnectivity { get; set; } = static () => new NetworkConnectivity();

    public static Status CurrentState => Instance.m_currentState;

    public static event Action<Status> NetworkStateChanged
    {
        add
        {
            _ = Instance;
            s_changed.Add(value);
        }
        remove => s_changed.Remove(value);
    }

    public override void Dispose()
    {
        m_networkConnectivity.Stop();
        base.Dispose();
    }

    void Set(Status state)
    {
        if (state == m_currentState) return;
        Log.Info(s_category, "Core: Network State Changed - {0}", state);
        m_currentState = state;
        s_changed.All?.Invoke(state);
    }

    [AtStart]
    static void Reset() => MakeConnectivity = static () => new NetworkConnectivity();
}
