namespace Engine;

/// <summary>Keeps what can't be read beside its place, under a name that nothing writes over.</summary>
public static class DamagedFile
{
    /// <summary>A file, or a folder that lies where a file belongs. When that fails, the journal says why.</summary>
    public static void PutAside(string path)
    {
        try { Move(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Write(Severity.Warning, $"{Path.GetFileName(path)} can't be put aside: {error.Message}");
        }
    }

    /// <summary>No file can take the place of a folder.</summary>
    public static void PutFolderAside(string path)
    {
        if (Directory.Exists(path)) PutAside(path);
    }

    /// <summary>The same with an error when it fails.</summary>
    public static void Move(string path)
    {
        string aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMddHHmmss}";
        if (Directory.Exists(path)) Directory.Move(path, aside);
        else if (File.Exists(path)) File.Move(path, aside, overwrite: true);
    }
}
