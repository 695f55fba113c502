using System.Diagnostics;

/// <summary>Measures times and compares them with their limits.</summary>
static class Speed
{
    /// <summary>Prints the median of many rounds, the fastest tenth (for a busy machine), and the bytes allocated per round.</summary>
    public static void Measure(string what, double promisedMs, Action work, int rounds = 300)
    {
        for (int i = 0; i < rounds / 3 + 1; i++) work();
        var times = new double[rounds];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            work();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / rounds;
        Array.Sort(times);
        Print(what, promisedMs, times[rounds / 2], $"fastest {times[rounds / 10]:0.0000}, {allocated} bytes");
    }

    public static T Once<T>(string what, double promisedMs, Func<T> work)
    {
        long start = Stopwatch.GetTimestamp();
        var result = work();
        Print(what, promisedMs, Stopwatch.GetElapsedTime(start).TotalMilliseconds, "");
        return result;
    }

    /// <summary>Compares values in other units, and, with isLeast, values that must be reached instead of limits.</summary>
    public static void Compare(string what, double value, double promised, string unit, bool isLeast = false)
    {
        string mark = (isLeast ? value >= promised : value <= promised) ? "   " : "!! ";
        Console.WriteLine($"  {mark}{what,-52}{value,12:0.##} {unit} of {promised:0.##}");
    }

    static void Print(string what, double promised, double ms, string rest) =>
        Console.WriteLine($"  {(ms <= promised ? "   " : "!! ")}{what,-52}{ms,12:0.0000} ms  of {promised,8:0.000}  {rest}");
}
