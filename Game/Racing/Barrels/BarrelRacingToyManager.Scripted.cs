/// <summary>The interface for the scripted rider of the driver.</summary>
sealed partial class BarrelRacingToyManager
{
    public bool IsReady => m_active && m_currentBarrelRace != null;
    public ProgressPoint[] Line => m_currentBarrelRace?.Layout.Line ?? [];
    /// <summary>The position of the first barrel until it was knocked over.</summary>
    public Vector3? Lure => Knocks == 0 ? m_currentBarrelRace?.GetBarrel(0).Transform.Position : null;
    public float Reach => 3;
    public Vector3? WayBack => m_currentBarrelRace?.PinkLine.StartOfWayBack;
    public object State => new { ElapsedTime, Knocks, CompletedCourse, stars = BarrelRacingManager.Instance.PrevAttemptStarsEarned };
    public Task Restart() => RetryBarrelRace();
}
