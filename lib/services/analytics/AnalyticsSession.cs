using System.Globalization;
using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Analytics;

/// <summary>
/// Counts the player's sessions and the time played. If the player is away for more than a minute, a new session starts.
/// </summary>
public sealed class AnalyticsSession : ICommonSegmentationProvider
{
    public const int SESSION_TIMEOUT_SECONDS = 60;
    const string StorageKey = "analytics_session";

    readonly IAnalyticsStorage? m_storage;
    SessionStorage m_sessionStorage = new();
    bool m_ready, m_isRunning;
    long m_lastSessionPlayTime, m_lastLifetimePlayTime;
    DateTime? m_overrideCohortDate;

    public AnalyticsSession(IAnalyticsStorage? storage)
    {
        m_storage = storage;
        RetrieveSessionStorage();
    }

    public enum State { Started, Paused, Resumed, Stopped }

    public event Action<State>? OnSessionStateChange;

    public static DateTime Now => Clock.Machine.GetUtcNow().UtcDateTime;

    /// <summary>The start of the player's first session.</summary>
    public DateTime? CohortDate { get; private set; }
    public DateTime StartTime { get; set; }
    /// <summary>When the session was last interrupted or ended; null for a new session without interruptions.</summary>
    public DateTime? StopTime { get; set; }
    /// <summary>The start of the time played without an interruption.</summary>
    public DateTime PreStartTime { get; set; }
    public DateTime? LastActiveDay { get; set; }
    public int TotalSessions { get; set; }
    public int ActiveDays { get; set; }
    public string SessionId { get; set; } = "";
    public bool HasColdBooted { get; set; }

    public long SecondsThisSession => m_lastSessionPlayTime + RunningSeconds();
    public long OverallPlayTime => m_lastLifetimePlayTime + SecondsThisSession;

    public void Boot(DateTime? overrideCohortDate)
    {
        m_overrideCohortDate = overrideCohortDate;
        m_ready = true;
        if (string.IsNullOrEmpty(m_sessionStorage.SessionId)) StartSession();
        else Resume();
    }

    public void Resume()
    {
        if (!m_ready || StopTime is not { } stop || stop >= Now) return;
        if (Math.Round((Now - stop).TotalMilliseconds) <= SESSION_TIMEOUT_SECONDS * 1000)
        {
            ResumeSession();
            return;
        }
        StopSession();
        StartSession();
    }

    public void Pause()
    {
        if (!m_ready) return;
        m_lastSessionPlayTime = SecondsThisSession;
        m_isRunning = false;
        StopTime = Now;
        OnSessionStateChange?.Invoke(State.Paused);
        SaveSessionStorage();
    }

    /// <summary>Data that can't be read is treated as missing.</summary>
    public void RetrieveSessionStorage()
    {
        if (Read(m_storage?.GetString(StorageKey, null)) is { } read) m_sessionStorage = read;
        var stored = m_sessionStorage;
        if (string.IsNullOrEmpty(stored.SessionId)) return;
        (CohortDate, StopTime, LastActiveDay) = (stored.CohortDate.Date, stored.StopTime.Date, stored.LastActiveDay.Date);
        (StartTime, PreStartTime) = (stored.StartTime.Date ?? Now, stored.PreStartTime.Date ?? Now);
        SessionId = stored.SessionId;
        (m_lastSessionPlayTime, m_lastLifetimePlayTime) = (stored.SessionPlayDuration, stored.LifetimePlayDuration);
        (TotalSessions, ActiveDays) = (stored.TotalSession, stored.ActiveDays);
    }

    public void SaveSessionStorage()
    {
        m_sessionStorage = new()
        {
            StartTime = new(StartTime),
            StopTime = new(StopTime),
            PreStartTime = new(PreStartTime),
            LastActiveDay = new(LastActiveDay),
            CohortDate = new(CohortDate),
            SessionId = SessionId,
            SessionPlayDuration = SecondsThisSession,
            TotalSession = TotalSessions,
            ActiveDays = ActiveDays,
            LifetimePlayDuration = m_lastLifetimePlayTime,
        };
        m_storage?.SetString(StorageKey, JsonSerializer.Serialize(m_sessionStorage, SimpleRecords.Json));
        m_storage?.Flush();
    }

    public void AttachCommonSegmentationParams(AnalyticEvent analyticEvent)
    {
        if (!m_ready) return;
        analyticEvent.Add("ov:PlayTime", OverallPlayTime).AddInt("ov:Sessions", TotalSessions).AddInt("ov:ActiveDays", ActiveDays);
        analyticEvent.AddString("ov:Cohort", CohortDate?.ToString("yyyy-MM-dd HH:mm:ss.fff", CultureInfo.InvariantCulture));
    }

    static SessionStorage? Read(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try { return JsonSerializer.Deserialize<SessionStorage>(text, SimpleRecords.Json); }
        catch (JsonException) { return null; }
    }

    long RunningSeconds()
    {
        if (!m_isRunning) return 0;
        long seconds = (long)Math.Round((Now - PreStartTime).TotalSeconds);
        if (seconds < 0) Log.Error(LogID.ANALYTICS, "Session elapsed time is: {0}", seconds);
        return seconds;
    }

    void StartSession()
    {
        (StartTime, PreStartTime, StopTime) = (Now, Now, null);
        m_isRunning = true;
        SessionId = Guid.NewGuid().ToString();
        m_lastSessionPlayTime = 0;
        TotalSessions++;
        CohortDate ??= m_overrideCohortDate ?? StartTime;
        CountActiveDay();
        OnSessionStateChange?.Invoke(State.Started);
        HasColdBooted = true;
    }

    void ResumeSession()
    {
        PreStartTime = Now;
        m_isRunning = true;
        CountActiveDay();
        Log.Info(LogID.ANALYTICS, "Session elapsed time is: {0}: Lifetime: {1}", m_lastSessionPlayTime, OverallPlayTime);
        OnSessionStateChange?.Invoke(State.Resumed);
    }

    void StopSession()
    {
        StopTime = Now;
        m_lastLifetimePlayTime += m_lastSessionPlayTime;
        // It is now part of the lifetime total. Reset it, so that it isn't counted twice if the total is read before the next session
        // starts.
        m_lastSessionPlayTime = 0;
        OnSessionStateChange?.Invoke(State.Stopped);
    }

    void CountActiveDay()
    {
        if (LastActiveDay >= Now.Date) return;
        LastActiveDay = Now.Date;
        ActiveDays++;
    }

    /// <summary>A date in its stored form; -1 for none.</summary>
    public record struct DateTimeSerializable(long value)
    {
        public DateTimeSerializable(DateTime? date) : this(date?.ToFileTimeUtc() ?? -1) { }

        /// <summary>Null also for numbers that aren't valid dates.</summary>
        internal readonly DateTime? Date =>
            value >= 0 && value <= DateTime.MaxValue.ToFileTimeUtc() ? DateTime.FromFileTimeUtc(value) : null;
    }

    /// <summary>The stored state of the sessions. The names and their order are part of the format.</summary>
    public sealed record SessionStorage
    {
        public DateTimeSerializable StartTime { get; init; } = new(-1);
        public DateTimeSerializable StopTime { get; init; } = new(-1);
        public DateTimeSerializable PreStartTime { get; init; } = new(-1);
        public DateTimeSerializable LastActiveDay { get; init; } = new(-1);
        public DateTimeSerializable CohortDate { get; init; } = new(-1);
        public string? SessionId { get; init; }
        public long SessionPlayDuration { get; init; }
        public int TotalSession { get; init; }
        public int ActiveDays { get; init; }
        public long LifetimePlayDuration { get; init; }
    }
}
