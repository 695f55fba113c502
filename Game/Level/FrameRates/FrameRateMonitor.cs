using Quorvik.Core;

/// <summary>Records frame rates in named sessions.</summary>
sealed class FrameRateMonitor : SceneSingleton<FrameRateMonitor>
{
    public const string
        FTUE_CHECK_ID = "FTUE_CHECK",
        BEFRIENDING_ID = "Befriending",
        TIME_TRIAL_ID = "TimeTrial",
        FLAG_CHASE_ID = "FlagChase",
        BARREL_RACING_ID = "BarrelRacing";

    readonly Dictionary<string, FrameRecordingSession> m_activeSessions = [];

    /// <summary>Restarts the session when the name is in use.</summary>
    public void StartSession(string name, bool runWhilePaused = false)
    {
        if (!RestartSession(name)) m_activeSessions[name] = new() { RunWhilePaused = runWhilePaused };
    }

    /// <summary>Like StartSession, but with data for percentiles.</summary>
    public void StartHFSession(string name, bool runWhilePaused = false)
    {
        if (!RestartSession(name)) m_activeSessions[name] = new HFFrameRecordingSession { RunWhilePaused = runWhilePaused };
    }

    public bool RestartSession(string name)
    {
        var session = GetSession(name);
        session?.Reset();
        return session != null;
    }

    public FrameRecordingSession? GetSession(string name) => m_activeSessions.GetValueOrDefault(name);
    public HFFrameRecordingSession? GetHFSession(string name) => GetSession(name) as HFFrameRecordingSession;

    public FrameRecordingSession? EndSession(string name) => m_activeSessions.Remove(name, out var session) ? session : null;
    public HFFrameRecordingSession? EndHFSession(string name) => EndSession(name) as HFFrameRecordingSession;

    protected override void OnLateUpdate()
    {
        if (m_activeSessions.Count == 0 || Clock.FrameTime <= 0) return;
        float time = (float)Clock.FrameTime;
        bool isPaused = GameplaySystemsManager.GetSystem<GameManager>() is { IsGamePaused: true };
        foreach (var session in m_activeSessions.Values)
            if (!isPaused || session.RunWhilePaused) session.Record(time, 1 / time);
    }
}
