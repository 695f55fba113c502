/// <summary>
/// Limits the number of running games to the number of cores. Each game locks a file, and `check` can lock some of them for other test
/// projects.
/// </summary>
static class GamePlace
{
    static readonly string s_folder = Path.Combine(App.ContentFolder, "../places");

    /// <summary>Waits for a free file. It is released by Dispose, or when the process ends.</summary>
    public static IDisposable Take()
    {
        Directory.CreateDirectory(s_folder);
        while (true)
        {
            for (int i = 0; i < Environment.ProcessorCount; i++)
            {
                string file = Path.Combine(s_folder, $"{i}");
                try { return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
                catch (IOException) when (File.Exists(file)) { }
            }
            Thread.Sleep(100);
        }
    }
}
