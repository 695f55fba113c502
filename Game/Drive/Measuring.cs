using System.Diagnostics;

/// <summary>Tells what the game costs while it runs.</summary>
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
        // What is left when all has been thrown away that nobody needs; the whole process also has what it keeps for later.
        Driver.Add("memory", "memory", static (_, _) => Task.FromResult<object?>(new
        {
            hours = Math.Round(Clock.Now / 3600, 2), liveMb = Megabytes(GC.GetTotalMemory(forceFullCollection: true)),
            allMb = Megabytes(Environment.WorkingSet),
        }));
    }

    static long Megabytes(long bytes) => bytes / (1024 * 1024);

    /// <summary>For so long, or until the command is done.</summary>
    static async Task<object?> Measure(DriverWords words, CancellationToken stop)
    {
        double seconds = words.Number();
        // The arrays come into being before the counting begins.
        s_main[0] = s_frame[0] = s_mainBytes[0] = 0;
        await Loop.NextFrame(stop);
        long begin = Stopwatch.GetTimestamp(), last = begin, allocated = GC.GetTotalAllocatedBytes(precise: true), triangles = 0, draws = 0;
        var worked = Environment.CpuUsage.TotalTime;
        int frames = 0;
        long ownBytes = GC.GetAllocatedBytesForCurrentThread();
        var work = words.HasMore ? Driver.Do(words.Command()) : null;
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
            // Over all cores; with the software renderer a fairer measure than time, when others work on the machine.
            cpuMs = Math.Round((Environment.CpuUsage.TotalTime - worked).TotalMilliseconds / frames, 1),
            allocatedPerFrame = allocated / frames,
            // Of the main thread alone: without what is saved and loaded beside it.
            mainBytes = Spread(s_mainBytes.AsSpan(0, frames)),
            draws = draws / frames,
            triangles = triangles / frames,
            memoryMb = Megabytes(Environment.WorkingSet),
        };
        if (work != null) await work;
        return answer;
    }

    /// <summary>Who takes the main thread's time, and who asks for memory; the watching itself costs some of it.</summary>
    static async Task<object?> Profile(DriverWords words, CancellationToken stop)
    {
        double seconds = words.Number();
        await Loop.NextFrame(stop);
        WorkCost.Watch();
        long begin = Stopwatch.GetTimestamp();
        int frames = 0;
        var work = words.HasMore ? Driver.Do(words.Command()) : null;
        for (; frames == 0 || Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds && work is not { IsCompleted: true }; frames++)
            await Loop.NextFrame(stop);
        // For each frame, the longest first.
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
            // What some frames took beyond the usual one, all together: that is what a window costs to open.
            above = Math.Round(above, 2),
        };
    }
}
