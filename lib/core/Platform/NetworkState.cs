using Quorvik.Core.Logging;
using Quorvik.Platform;

namespace Quorvik.Core;

/// <summary>Whether the machine is connected. Who starts without a network is unknown until it changes.</summary>
public sealed class NetworkState : SimpleSingleton<NetworkState>
{
    static readonly int s_category = EngineLog.CreateCategory("NetworkState");

    readonly INetworkConnectivity m_networkConnectivity = MakeConnectivity();
    Status m_currentState = Status.Unknown;
    Action<Status>? m_networkStateChanged;

    public NetworkState()
    {
        if (m_networkConnectivity.GetNetworkState()) m_currentState = Status.Online;
        m_networkConnectivity.Start(connected => Set(connected ? Status.Online : Status.Offline));
    }

    public enum Status { Offline, Online, Unknown }

    /// <summary>For stand-ins, which are there without a network, and for tests.</summary>
    public static Func<INetworkConnectivity> MakeConnectivity { get; set; } = static () => new NetworkConnectivity();

    public static Status CurrentState => Instance.m_currentState;

    public static event Action<Status> NetworkStateChanged
    {
        add => Instance.m_networkStateChanged += value;
        remove
        {
            if (Exists) Instance.m_networkStateChanged -= value;
        }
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
        m_networkStateChanged?.Invoke(state);
    }

    [AtStart]
    static void Reset() => MakeConnectivity = static () => new NetworkConnectivity();
}
