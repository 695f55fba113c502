namespace Content;

/// <summary>
/// Bundles that some checkout on this machine has baked before, named by what they were made from. It may be deleted at any time.
/// </summary>
sealed class BundleCache(string folder, long mostBytes = 3L << 30)
{
    /// <summary>For all checkouts of this user; null where the system names no place for it.</summary>
    public static BundleCache? OfUser()
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData);
        return home.Length > 0 ? new(Path.Combine(home, "AshgroveDale", "baked")) : null;
    }

    public bool TryTake(string bundle, string key, string path)
    {
        try
        {
            string kept = PathOf(bundle, key);
            if (!File.Exists(kept)) return false;
            // Another baker may clear it away meanwhile; the game never finds half of one.
            File.Copy(kept, path + ".part", overwrite: true);
            File.Move(path + ".part", path, overwrite: true);
            File.SetLastWriteTimeUtc(kept, DateTime.UtcNow);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
    }

    /// <summary>A full disk or a folder that can't be written only costs the next checkout some time.</summary>
    public void Keep(string bundle, string key, string path)
    {
        try
        {
            Directory.CreateDirectory(folder);
            string part = Path.Combine(folder, Path.GetRandomFileName());
            File.Copy(path, part);
            File.Move(part, PathOf(bundle, key), overwrite: true);
            DropOldest();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    void DropOldest()
    {
        long bytes = 0;
        foreach (var file in new DirectoryInfo(folder).GetFiles().OrderByDescending(file => file.LastWriteTimeUtc))
            if ((bytes += file.Length) > mostBytes) file.Delete();
    }

    string PathOf(string bundle, string key) => Path.Combine(folder, $"{bundle}-{key}");
}
