/// <summary>The interface for the scripted rider of the driver.</summary>
sealed partial class FlagChaseToyManager
{
    /// <summary>Distance along the guide line in metres.</summary>
    public float Progress { get; private set; }
    /// <summary>True while the player's run is in progress.</summary>
    public bool Running { get; private set; }

    public bool IsReady => m_active && CurrentRaceCourse != null;
    public ProgressPoint[] Line => m_pinkLine?.ProgressPoints ?? [];
    public Vector3? Lure => null;
    public float Reach => PlayerRaceAgent?.TargetCheckpoint?.CheckpointRadius ?? 0;
    public Vector3? WayBack => m_missedPost == PlayerRaceAgent?.TargetCheckpoint ? m_missedPost?.Transform.Position : null;

    public object State => new
    {
        m_raceTime, placement = PlayerRaceAgent?.Placement, flags = PlayerRaceAgent?.CollectedFlags.Count,
        stars = FlagChaseManager.Instance.PrevAttemptStarsEarned,
    };

    public Task Restart() => RetryRace();
}
