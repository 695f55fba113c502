using Quorvik.Core;

namespace Quorvik.Backend;

/// <summary>Determines the difference between the clocks of this machine and the backend, and whether it is reliable.</summary>
public sealed class TimeService : OnlineService
{
    public enum Reliability { NoTime, TimeUnreliableDisconnected, TimeUnreliableLostFocus, TimeReliable }

    readonly DateTime m_startTime = Clock.Machine.GetUtcNow().UtcDateTime;
    readonly long m_startStamp = Clock.Machine.GetTimestamp();
    int m_pauses;

    /// <summary>Raised with whether there was an answer, and the backend's time in seconds since 1970.</summary>
    public event Action<bool, long>? Synchronised;

    public long LastServerTimeRaw { get; set; }
    public Reliability ServerTimeReliability { get; set; }
    /// <summary>How many seconds the backend's clock is ahead.</summary>
    public long LocalToServerOffsetRaw { get; set; }
    public DateTime LastServerTime => Helpers.EpochTimeToUTCTime(LastServerTimeRaw);
    public long ComputedCurrentServerTimeRaw => (long)((Now - Helpers.EpochTimeStamp).TotalSeconds + LocalToServerOffsetRaw);

    /// <summary>Uses the time since the start of the machine, so that changing the system clock has no effect.</summary>
    DateTime Now => m_startTime + Clock.Machine.GetElapsedTime(m_startStamp);

    public override void Start(ARequestManager<Error> requestManager, IOnlineServiceManager serviceManager)
    {
        base.Start(requestManager, serviceManager);
        LastServerTimeRaw = LocalToServerOffsetRaw = 0;
        Application.ApplicationPaused += OnApplicationPaused;
        NetworkState.NetworkStateChanged += OnNetworkStateChanged;
    }

    public override void Stop()
    {
        Application.ApplicationPaused -= OnApplicationPaused;
        NetworkState.NetworkStateChanged -= OnNetworkStateChanged;
    }

    public void Synchronise(bool force = false) => SynchroniseAsync(force).Forget();

    public async Task SynchroniseAsync(bool force)
    {
        if (!force && ServerTimeReliability == Reliability.TimeReliable) return;
        int pauses = m_pauses;
        var response = await Call("/time", Request.Options.None);
        // The machine may have slept since the request, so the answer is too old. OnApplicationPaused has sent a new request.
        if (pauses != m_pauses) return;
        if (Helpers.TryGetTypedValue(response?.Data, "utc", out long utc))
        {
            LastServerTimeRaw = utc;
            LocalToServerOffsetRaw = (long)(LastServerTime - Now).TotalSeconds;
            ServerTimeReliability = Reliability.TimeReliable;
            Synchronised?.Invoke(true, utc);
            return;
        }
        LoseConnection();
        Synchronised?.Invoke(false, 0);
    }

    void OnApplicationPaused(bool paused)
    {
        if (paused) m_pauses++;
        if (ServerTimeReliability == Reliability.TimeReliable) ServerTimeReliability = Reliability.TimeUnreliableLostFocus;
        if (!paused) Synchronise();
    }

    void OnNetworkStateChanged(NetworkState.Status state)
    {
        if (state == NetworkState.Status.Offline) LoseConnection();
        else Synchronise();
    }

    void LoseConnection()
    {
        if (ServerTimeReliability is Reliability.TimeUnreliableLostFocus or Reliability.TimeReliable)
            ServerTimeReliability = Reliability.TimeUnreliableDisconnected;
    }
}
