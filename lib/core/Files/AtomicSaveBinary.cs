namespace Quorvik.Core;

/// <summary>Writes files whole or not at all, also when the program is killed or the power fails.</summary>
public static class AtomicSaveBinary
{
    const int Tries = 20, MillisecondsBetweenTries = 100;

    /// <summary>After an error the file is as it was.</summary>
    /// <param name="backupPath">Where the file that was there before is kept.</param>
    public static void Write(string destinationPath, Action<Stream> write, string? backupPath = null)
    {
        string aside = AsideOf(destinationPath);
        try
        {
            using (var file = new FileStream(aside, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                write(file);
                // On the disk itself before it takes the other's place: the power may fail in between.
                file.Flush(flushToDisk: true);
            }
            Persist(() => Replace(aside, destinationPath, backupPath));
        }
        catch
        {
            DeleteUnfinished(destinationPath);
            throw;
        }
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

    static string AsideOf(string destinationPath) => destinationPath + ".tmp";

    static void Replace(string aside, string destinationPath, string? backupPath)
    {
        if (backupPath != null && File.Exists(destinationPath)) File.Replace(aside, destinationPath, backupPath);
        else File.Move(aside, destinationPath, overwrite: true);
    }
}
