using System.Diagnostics;

namespace Engine;

/// <summary>Measures the time spent in graphics calls in this frame. Measurements may be nested.</summary>
readonly ref struct GraphicsTime
{
    static int s_depth;
    readonly long m_begin;

    GraphicsTime(long begin) => m_begin = begin;

    public static GraphicsTime Measure()
    {
        s_depth++;
        return new(Stopwatch.GetTimestamp());
    }

    public void Dispose()
    {
        if (--s_depth == 0) FrameCost.GraphicsSeconds += Stopwatch.GetElapsedTime(m_begin).TotalSeconds;
    }
}
