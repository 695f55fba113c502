/// <summary>The interface for the scripted rider of the driver.</summary>
sealed partial class TimeTrialToyManager
{
    /// <summary>Distance along the guide line in metres.</summary>
    public float Progress { get; private set; }

    public bool IsReady => m_active && m_currentTrial != null;
    public bool Running => TrialRunning;
    public ProgressPoint[] Line => m_pinkLine?.ProgressPoints ?? [];
    public Vector3? Lure => null;
    public float Reach => TrialCourseBuilder.HalfGate;
    public Vector3? WayBack => m_pinkLine?.StartOfWayBack;

    public object State => new
    {
        TrialRunning, ElapsedTime, TimeRemaining, gates = m_gateTimes.Count, stars = TimeTrialManager.Instance.PrevAttemptStarsEarned,
    };

    public Task Restart()
    {
        TimeTrialManager.Instance.TryRetryTimeTrial();
        return Task.CompletedTask;
    }
}
