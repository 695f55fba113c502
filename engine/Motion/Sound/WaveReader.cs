namespace Engine;

/// <summary>Reads streamed waves on its own thread, so that a busy game does not interrupt the music.</summary>
static class WaveReader
{
    const int Pause = 50;
    /// <summary>Enough for two pieces of music and two ambient sounds that fade into each other.</summary>
    const int Usual = 16;

    static readonly Lock s_lock = new();
    static readonly List<WaveStream> s_streams = new(Usual);
    static readonly Stack<WaveStream> s_spare = new(Enumerable.Range(0, Usual).Select(_ => new WaveStream()));
    static Thread? s_thread;

    public static WaveStream Open(WaveFile file, bool loops, long from)
    {
        var stream = s_spare.Count > 0 ? s_spare.Pop() : new();
        stream.Start(file, loops, from);
        lock (s_lock) s_streams.Add(stream);
        return stream;
    }

    public static void Close(WaveStream stream)
    {
        lock (s_lock) s_streams.Remove(stream);
        stream.End();
        s_spare.Push(stream);
    }

    /// <summary>Starts the thread.</summary>
    public static void Start()
    {
        if (s_thread != null) return;
        s_thread = new(Run) { IsBackground = true, Name = "Music reader", Priority = ThreadPriority.AboveNormal };
        s_thread.Start();
    }

    public static void FillAll()
    {
        for (int i = 0; Stream(i) is { } stream; i++)
            try
            {
                while (stream.Fill()) { }
            }
            catch (Exception error)
            {
                Journal.Write(Severity.Error, $"Music can't be read any further: {error.Message}");
                stream.End();
            }
    }

    static void Run()
    {
        while (true)
        {
            FillAll();
            Thread.Sleep(Pause);
        }
    }

    static WaveStream? Stream(int index)
    {
        lock (s_lock) return index < s_streams.Count ? s_streams[index] : null;
    }
}
