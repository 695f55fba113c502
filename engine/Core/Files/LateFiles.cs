namespace Engine;

/// <summary>
/// Writes small files on another thread, so that a slow disk doesn't delay frames. If a file is written again before its turn, only the
/// newest version is written. The application waits for pending writes at its end.
/// </summary>
public static class LateFiles
{
    static readonly TimeSpan s_longestEnd = TimeSpan.FromSeconds(5);
    static readonly OrderedDictionary<string, Action> s_waiting = [];
    static Task s_writer = Task.CompletedTask;
    static bool s_isWriting;

    /// <param name="write">Runs on the other thread and handles its own errors. With made-up time it runs at once.</param>
    public static void Write(string path, Action write)
    {
        if (Clock.IsMadeUp)
        {
            write();
            return;
        }
        lock (s_waiting)
        {
            s_waiting[path] = write;
            if (s_isWriting) return;
            s_isWriting = true;
            s_writer = Beside.Start(WriteAll);
        }
    }

    internal static void Finish() => s_writer.Wait(s_longestEnd);

    static void WriteAll()
    {
        while (Next() is { } write)
            try { write(); }
            catch (Exception error) { Journal.Write(Severity.Error, error.ToString()); }
    }

    static Action? Next()
    {
        lock (s_waiting)
        {
            s_isWriting = s_waiting.Count > 0;
            if (!s_isWriting) return null;
            var write = s_waiting.GetAt(0).Value;
            s_waiting.RemoveAt(0);
            return write;
        }
    }
}
