using System.Diagnostics;

/// <summary>Tells what the game costs while it runs.</summary>
static class Measuring
{
    const int MostFrames = 100_000;

    static readonly double[] s_main = new double[MostFrames], s_frame = new double[MostFrames],
        s_mainBytes = new double[MostFrames];

    public static void Add()
    {
        Driver.Add("perf", "perf SECONDS", Measure);
        // What is left when all has been thrown away that nobody needs; the whole process also has what it keeps for later.
        Driver.Add("memory", "memory", static (_, _) => Task.FromResult<object?>(new
        {
            hours = Math.Round(Clock.Now / 3600, 2), liveMb = Megabytes(GC.GetTotalMemory(forceFullCollection: true)),
            allMb = Megabytes(Environment.WorkingSet),
        }));
    }

    static long Megabytes(long bytes) => bytes / (1024 * 1024);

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
        while (frames < MostFrames && (frames == 0 || Stopwatch.GetElapsedTime(begin).TotalSeconds < seconds))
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
        allocated = GC.GetTotalAllocatedBytes(precise: true) - allocated;
        double passed = Stopwatch.GetElapsedTime(begin).TotalSeconds;
        return new
        {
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
    }

    static object Spread(Span<double> values)
    {
        values.Sort();
        return new { median = Math.Round(values[values.Length / 2], 2), p99 = Math.Round(values[values.Length * 99 / 100], 2) };
    }
}
