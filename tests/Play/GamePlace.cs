/// <summary>
/// There are as many places as cores, and each running game holds one. A place is a locked file, so that `check` can take some for the
/// other test projects.
/// </summary>
static class GamePlace
{
    static readonly string s_folder = Path.Combine(App.ContentFolder, "../places");

    /// <summary>Waits for a free one. Dispose gives it back, and so does the end of the process.</summary>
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
