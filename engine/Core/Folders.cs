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

    /// <summary>The player's own; a game in a folder of its own keeps them there.</summary>
    public static string Pictures(AppOptions options)
    {
        string home = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        string folder = options.DataFolder ?? Path.Combine(home == "" ? App.DataFolder : home, options.Title);
        return Directory.CreateDirectory(folder).FullName;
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
