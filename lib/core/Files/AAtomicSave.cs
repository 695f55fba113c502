namespace Quorvik.Core;

/// <summary>
/// Writes a file completely or not at all, even if the program is killed or the power fails. The data goes into a temporary file, which
/// replaces the existing one when this object is disposed after Complete.
/// </summary>
public abstract class AAtomicSave : IDisposable
{
    const int Tries = 20, MillisecondsBetweenTries = 100;

    readonly string m_destinationPath;
    readonly string? m_backupPath;
    bool m_isComplete;

    /// <param name="destinationPath">Remains unchanged if an error occurs.</param>
    /// <param name="backupPath">Where the previous file is kept.</param>
    protected AAtomicSave(string destinationPath, string? backupPath)
    {
        (m_destinationPath, m_backupPath) = (destinationPath, backupPath);
        if (IsDiskFull) throw new IOException("There is not enough space on the disk.");
        CreateFileStream(AsideOf(destinationPath));
    }

    /// <summary>Simulates a full disk, for tests.</summary>
    public static bool IsDiskFull { get; set; }

    /// <summary>Confirms that everything was written. Without it, disposing discards the file.</summary>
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

    /// <summary>Repeats the work if the file is locked, because virus scanners and backup programs lock files for a moment.</summary>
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

    /// <summary>Deletes the temporary file that a killed program may have left.</summary>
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
