namespace Engine;

/// <summary>Where things lie on this machine.</summary>
static class Folders
{
    /// <summary>The nearest folder "content" above the program that holds baked bundles.</summary>
    public static string Content => field ??= FindContent();

    /// <summary>What the player has told the system.</summary>
    public static string Language { get; } = Desktop.Language ?? "en";

    public static string Data(AppOptions options)
    {
        string folder = options.DataFolder
            ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.Create), options.Id);
        return Directory.CreateDirectory(folder).FullName;
    }

    public static string Pictures(string title)
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        return Directory.CreateDirectory(Path.Combine(home == "" ? App.DataFolder : home, title)).FullName;
    }

    static string FindContent()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string content = Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content) && Directory.EnumerateFiles(content, "*.bundle").Any()) return content;
        }
        return Path.Combine(AppContext.BaseDirectory, "content");
    }
}
