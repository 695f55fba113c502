using System.Diagnostics;

/// <summary>Driver commands that measure time and memory.</summary>
static class Measuring
{
    const int MostFrames = 100_000;
    const double LeastMs = 0.001;

    static readonly double[] s_main = new double[MostFrames], s_frame = new double[MostFrames],
        s_mainBytes = new double[MostFrames];

    public static void Add()
    {
        Driver.Add("perf", "perf SECONDS [COMMAND]", Measure);
        Driver.Add("profile", "profile SECONDS [COMMAND]", Profile);
        // Memory after a full garbage collection; the process as a whole uses more.
        Driver.Add("memory", "memory", static (_, _) => Task.FromResult<object?>(new
        {
            hours = Math.Round(Clock.Now / 3600, 2), liveMb = Megabytes(GC.GetTotalMemory(forceFullCollection: true)),
            allMb = Megabytes(Environment.WorkingSet),
        }));
    }

    static long Megabytes(long bytes) => bytes / (1024 * 1024);

    /// <summary>Measures for a number of seconds, or until the given command has finished.</summary>
    static async Task<object?> Measure(DriverWords words, CancellationToken stop)
    {
        double seconds = words.Number();
        // Touches the arrays first, so that they don't count as allocations.
        s_main[0] = s_frame[0] = s_mainBytes[0] = 0;
        await Loop.NextFrame(stop);
        long begin = Stopwatch.GetTimestamp(), last = begin, allocated = GC.GetTotalAllocatedBytes(precise: true), triangles = 0, draws = 0;
        var worked = Environment.CpuUsage.TotalTime;
        var paused = GC.GetTotalPauseDuration();
        int frames = 0;
        long ownBytes = GC.GetAllocatedBytesForCurrentThread();
        var work = words.HasMore ? Driver.Run(words.Command()) : null;
        do
        {
            await Loop.NextFrame(stop);
            s_main[frames] = FrameCost.MainSeconds * 1000;
            s_frame[frames] = Stopwatch.GetElapsedTime(last).TotalMilliseconds;
            last = Stopwatch.GetTimestamp();
            s_mainBytes[frames] = GC.GetAllocatedBytesForCurrentThread() - ownBytes;
            ownBytes += (long)s_mainBytes[frames];
            triangles += FrameCost.Triangles;
            draws += FrameCost.Draws;
            frames++;
        }
        while (frames < MostFrames && Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds && work is not { IsCompleted: true });
        allocated = GC.GetTotalAllocatedBytes(precise: true) - allocated;
        double passed = Stopwatch.GetElapsedTime(begin).TotalSeconds;
        var answer = new
        {
            seconds = Math.Round(passed, 2),
            fps = Math.Round(frames / passed, 1),
            mainMs = Spread(s_main.AsSpan(0, frames)),
            frameMs = Spread(s_frame.AsSpan(0, frames)),
            // Processor time of all cores. With the software renderer and other programs running, it is more reliable than elapsed time.
            cpuMs = Math.Round((Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / frames, 1),
            allocatedPerFrame = allocated / frames,
            // Allocations of the main thread only, without loading and saving in the background.
            mainBytes = Spread(s_mainBytes.AsSpan(0, frames)),
            draws = draws / frames,
            triangles = triangles / frames,
            memoryMb = Megabytes(Environment.WorkingSet),
            // All pauses for the garbage collector together.
            pausesMs = Math.Round((GC.GetTotalPauseDuration() - paused).TotalMilliseconds, 1),
        };
        if (work != null) await work;
        return answer;
    }

    /// <summary>
    /// Reports how much time and memory each part of the game uses on the main thread. The measurement itself costs some time.
    /// </summary>
    static async Task<object?> Profile(DriverWords words, CancellationToken stop)
    {
        double seconds = words.Number();
        await Loop.NextFrame(stop);
        WorkCost.Watch();
        long begin = Stopwatch.GetTimestamp();
        int frames = 0;
        var work = words.HasMore ? Driver.Run(words.Command()) : null;
        for (; frames == 0 || Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds && work is not { IsCompleted: true }; frames++)
            await Loop.NextFrame(stop);
        // Averages per frame, largest first.
        var parts = WorkCost.End().Select(part => new
        {
            name = part.Name, ms = Math.Round(part.Seconds * 1000 / frames, 4), bytes = part.Bytes / frames,
        }).Where(static part => part.ms >= LeastMs || part.bytes > 0).ToList();
        if (work != null) await work;
        return new { frames, parts };
    }

    static object Spread(Span<double> values)
    {
        values.Sort();
        double median = values[values.Length / 2], above = 0;
        foreach (double value in values) above += Math.Max(0, value - median);
        return new
        {
            median = Math.Round(median, 2), p99 = Math.Round(values[values.Length * 99 / 100], 2), most = Math.Round(values[^1], 2),
            // The total time by which frames exceeded the median; this is the cost of opening a window, for example.
            above = Math.Round(above, 2),
        };
    }
}
