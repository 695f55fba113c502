using System.Net.NetworkInformation;

namespace Quorvik.StandIns;

/// <summary>Asks the operating system; this doesn't tell whether a server can be reached.</summary>
sealed class NetworkConnectivity : INetworkConnectivity
{
    readonly SynchronizationContext? m_mainThread = SynchronizationContext.Current;
    Action<bool>? m_changed;

    public bool GetNetworkState() => NetworkInterface.GetIsNetworkAvailable();

    public void Start(Action<bool> changed)
    {
        m_changed = changed;
        NetworkChange.NetworkAvailabilityChanged += OnChanged;
    }

    public void Stop()
    {
        NetworkChange.NetworkAvailabilityChanged -= OnChanged;
        m_changed = null;
    }

    /// <summary>Called on a thread of the system.</summary>
    void OnChanged(object? sender, NetworkAvailabilityEventArgs e) => m_mainThread?.Post(_ => m_changed?.Invoke(e.IsAvailable), null);
}
