using System.Net.NetworkInformation;
using Quorvik.Core.Logging;

namespace Quorvik.Core;

/// <summary>Whether the machine is connected; whether a server answers is another matter.</summary>
public sealed class NetworkState : SimpleSingleton<NetworkState>
{
    static readonly int s_category = EngineLog.CreateCategory("NetworkState");

    readonly SynchronizationContext? m_mainThread = SynchronizationContext.Current;
    Status m_currentState = Read(NetworkInterface.GetIsNetworkAvailable());
    Action<Status>? m_networkStateChanged;

    public NetworkState() => NetworkChange.NetworkAvailabilityChanged += OnChanged;

    public enum Status { Offline, Online, Unknown }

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
        NetworkChange.NetworkAvailabilityChanged -= OnChanged;
        base.Dispose();
    }

    static Status Read(bool isAvailable) => isAvailable ? Status.Online : Status.Offline;

    /// <summary>Comes from a thread of the system.</summary>
    void OnChanged(object? sender, NetworkAvailabilityEventArgs e) => m_mainThread?.Post(_ => Set(Read(e.IsAvailable)), null);

    void Set(Status state)
    {
        if (state == m_currentState) return;
        Log.Info(s_category, "Core: Network State Changed - {0}", state);
        m_currentState = state;
        m_networkStateChanged?.Invoke(state);
    }
}
