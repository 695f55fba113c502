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
        Folder = folder ?? NewFolder();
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

    /// <summary>Goes with the test run, not with the application: some tests start a second one in it.</summary>
    static string NewFolder()
    {
        string folder = Directory.CreateTempSubdirectory("hx-test-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        };
        return folder;
    }
}
