/// <summary>Records the frame rate of a ride.</summary>
class FrameRecordingSession
{
    public bool RunWhilePaused { get; init; }
    public int FrameCount { get; private set; }
    public float TotalTime { get; private set; }
    public float LowestFPS { get; private set; } = float.MaxValue;
    public float HighestFPS { get; private set; } = float.MinValue;

    /// <summary>Returns 0 before the first frame.</summary>
    public float GetAverageFPS() => FrameCount == 0 ? 0 : FrameCount / TotalTime;

    public virtual void Reset()
    {
        FrameCount = 0;
        TotalTime = 0;
        LowestFPS = float.MaxValue;
        HighestFPS = float.MinValue;
    }

    public virtual void Record(float frameTime, float fps)
    {
        FrameCount++;
        TotalTime += frameTime;
        LowestFPS = Math.Min(LowestFPS, fps);
        HighestFPS = Math.Max(HighestFPS, fps);
    }
}

/// <summary>Also counts the frames for each frame rate, for percentiles.</summary>
sealed class HFFrameRecordingSession : FrameRecordingSession
{
    const int HighestBucket = 120;

    readonly int[] m_fpsBuckets = new int[HighestBucket + 1];

    public override void Reset()
    {
        base.Reset();
        Array.Clear(m_fpsBuckets);
    }

    public override void Record(float frameTime, float fps)
    {
        base.Record(frameTime, fps);
        m_fpsBuckets[Math.Clamp((int)fps, 0, HighestBucket)]++;
    }

    /// <summary>The frame rate that this share of the frames (0 to 1) didn't exceed.</summary>
    public float GetFrameRateAtPercentile(float percentile)
    {
        int wanted = (int)MathF.Round(FrameCount * percentile), sum = 0;
        for (int rate = 0; rate < m_fpsBuckets.Length; rate++)
        {
            sum += m_fpsBuckets[rate];
            if (sum >= wanted) return rate;
        }
        return GetAverageFPS();
    }
}
