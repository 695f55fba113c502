namespace Content;

/// <summary>
/// A cache of bundles that were baked from any working copy on this computer. The file names contain the hash of their inputs. It can be
/// deleted at any time.
/// </summary>
sealed class BundleCache(string folder, long mostBytes = 3L << 30)
{
    /// <summary>Returns the cache for all working copies of this user; null if the operating system provides no folder for it.</summary>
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
            // Copied under another name first, as the cached file could be deleted meanwhile and the game must never find an incomplete
            // one.
            File.Copy(kept, path + ".part", overwrite: true);
            File.Move(path + ".part", path, overwrite: true);
            File.SetLastWriteTimeUtc(kept, DateTime.UtcNow);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return false; }
    }

    /// <summary>Adds a bundle to the cache. Errors such as a full disk are ignored, as the bundle is then simply baked again.</summary>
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
