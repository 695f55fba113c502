using System.Diagnostics;

/// <summary>
/// How long a command waits: in the game's seconds, so that a slow machine changes nothing, and in real ones, for what loads
/// beside quick frames.
/// </summary>
readonly struct Patience(double seconds)
{
    readonly double m_until = Clock.Now + seconds;
    readonly long m_begin = Stopwatch.GetTimestamp();

    public bool IsOver => Clock.Now > m_until && Stopwatch.GetElapsedTime(m_begin).TotalSeconds > seconds;
}
