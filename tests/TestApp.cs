/// <summary>
/// A headless application with its own folder, for one test. Create it inside the test method: in a constructor, xUnit would wait forever
/// for frames.
/// </summary>
sealed class TestApp : IDisposable
{
    readonly IDisposable m_app;
    readonly List<JournalLine> m_lines = [];

    public TestApp(string? folder = null)
    {
        // The folder isn't deleted here, because some tests start a second application in it. `check` deletes all of them.
        Folder = folder ?? Directory.CreateTempSubdirectory("hx-test-").FullName;
        m_app = App.Start(new("test", "1") { Headless = true, DataFolder = Folder });
        Journal.Written += m_lines.Add;
    }

    public string Folder { get; }
    public IReadOnlyList<JournalLine> Lines => m_lines;

    /// <summary>
    /// The bytes that the work allocates on this thread. The least of three attempts counts, because the runtime allocates some itself when
    /// it starts another thread for a parallel loop.
    /// </summary>
    public static long BytesFor(Action work) => Enumerable.Range(0, 3).Min(_ =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        work();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });

    public void Dispose()
    {
        Journal.Written -= m_lines.Add;
        m_app.Dispose();
    }
}
