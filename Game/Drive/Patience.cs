using System.Diagnostics;

/// <summary>
/// How long a command waits: in the game's seconds, so that a slow machine changes nothing, and in real ones, for what loads
/// beside quick frames.
/// </summary>
readonly struct Patience(double seconds)
{
    /// <summary>Screens come and go within this time; whoever waits longer waits for files.</summary>
    const double QuickSeconds = 2;

    readonly double m_begin = Clock.Now;
    readonly long m_realBegin = Stopwatch.GetTimestamp();

    public bool IsOver => Clock.Now > m_begin + seconds && RealSeconds > seconds;

    double RealSeconds => Stopwatch.GetElapsedTime(m_realBegin).TotalSeconds;

    /// <summary>One more frame. Without a window they are so quick that hours would pass while a file is read.</summary>
    public ValueTask NextFrame(CancellationToken stop)
    {
        double ahead = Clock.Now - m_begin - RealSeconds;
        if (ahead > QuickSeconds) Thread.Sleep(TimeSpan.FromSeconds(Math.Min(ahead - QuickSeconds, 0.1)));
        return Loop.NextFrame(stop);
    }
}
