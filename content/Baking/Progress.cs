namespace Content;

/// <summary>Prints a line with the bundles that are being baked; it disappears at the end.</summary>
sealed class Progress(int count) : IDisposable
{
    readonly List<string> m_busy = [];
    int m_done;

    public void Begin(string name) => Update(() => m_busy.Add(name));

    public void End(string name) => Update(() =>
    {
        m_busy.Remove(name);
        m_done++;
    });

    public void Dispose() => Write("");

    void Update(Action change)
    {
        lock (m_busy)
        {
            change();
            Write($"Baking {string.Join(", ", m_busy)} ({m_done} of {count} done)");
        }
    }

    static void Write(string line)
    {
        if (Console.IsErrorRedirected) return;
        int width = Math.Max(Console.WindowWidth, 20) - 1;
        Console.Error.Write($"\r{(line.Length > width ? line[..width] : line.PadRight(width))}\r");
    }
}
