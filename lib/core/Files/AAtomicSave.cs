namespace Quorvik.Core;

/// <summary>
/// A file that is written whole or not at all, also when the program is killed or the power fails: it grows beside the one that is there,
/// and takes its place when it is disposed after all was written.
/// </summary>
public abstract class AAtomicSave : IDisposable
{
    const int Tries = 20, MillisecondsBetweenTries = 100;

    readonly string m_destinationPath;
    readonly string? m_backupPath;
    bool m_isComplete;

    /// <param name="destinationPath">After an error the file there is as it was.</param>
    /// <param name="backupPath">Where the file that was there before is kept.</param>
    protected AAtomicSave(string destinationPath, string? backupPath)
    {
        (m_destinationPath, m_backupPath) = (destinationPath, backupPath);
        if (IsDiskFull) throw new IOException("There is not enough space on the disk.");
        CreateFileStream(AsideOf(destinationPath));
    }

    /// <summary>For tests, and to try it by hand: no file can be written.</summary>
    public static bool IsDiskFull { get; set; }

    /// <summary>All is written; without this, disposing only throws it away.</summary>
    public virtual void Complete() => m_isComplete = true;

    public void Dispose()
    {
        bool isComplete = m_isComplete;
        m_isComplete = false;
        try
        {
            DisposeFileStream();
            if (isComplete) Persist(Replace);
        }
        finally { DeleteUnfinished(m_destinationPath); }
    }

    /// <summary>Virus scanners and backup programs hold files for a moment.</summary>
    public static void Persist(Action work)
    {
        for (int left = Tries; ; left--)
            try
            {
                work();
                return;
            }
            catch (Exception error) when (left > 1 && error is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
    }

    /// <summary>What a killed program may have left.</summary>
    public static void DeleteUnfinished(string destinationPath)
    {
        try { File.Delete(AsideOf(destinationPath)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    protected abstract void CreateFileStream(string path);
    protected abstract void DisposeFileStream();

    [AtStart]
    static void Reset() => IsDiskFull = false;

    static string AsideOf(string destinationPath) => destinationPath + ".tmp";

    void Replace()
    {
        string aside = AsideOf(m_destinationPath);
        DamagedFile.PutFolderAside(m_destinationPath);
        if (m_backupPath != null) DamagedFile.PutFolderAside(m_backupPath);
        if (m_backupPath != null && File.Exists(m_destinationPath)) File.Replace(aside, m_destinationPath, m_backupPath);
        else File.Move(aside, m_destinationPath, overwrite: true);
    }
}
