/// <summary>
/// A headless application with a folder of its own, for one test. Make it inside the test method: made in a constructor,
/// it leaves xUnit waiting for frames that never come.
/// </summary>
sealed class TestApp : IDisposable
{
    readonly IDisposable m_app;
    readonly List<JournalLine> m_lines = [];

    public TestApp(string? folder = null)
    {
        // It stays: some tests start a second application in it. `check` clears away all of them.
        Folder = folder ?? Directory.CreateTempSubdirectory("hx-test-").FullName;
        m_app = App.Start(new("test", "1") { Headless = true, DataFolder = Folder });
        Journal.Written += m_lines.Add;
    }

    public string Folder { get; }
    public IReadOnlyList<JournalLine> Lines => m_lines;

    public void Dispose()
    {
        Journal.Written -= m_lines.Add;
        m_app.Dispose();
    }
}
