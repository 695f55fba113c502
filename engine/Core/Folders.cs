namespace Engine;

/// <summary>Where things lie on this machine.</summary>
static class Folders
{
    /// <summary>The nearest folder "content" above the program that holds baked bundles.</summary>
    public static string Content => field ??= FindContent();

    /// <summary>What the player has told the system.</summary>
    public static string Language { get; } = Desktop.Language ?? "en";

    static string Home =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);

    public static string Data(AppOptions options) => Directory.CreateDirectory(options.DataFolder ?? Own(Home, options)).FullName;

    /// <summary>Named like the application, so that the player finds it. It was named by the short id once, and is then renamed.</summary>
    internal static string Own(string home, AppOptions options)
    {
        const int MsOfAnotherStart = 200;
        string folder = Path.Combine(home, options.Title), old = Path.Combine(home, options.Id);
        // Each copy of the game leaves a file there; a folder without it belongs to another program.
        if (Directory.Exists(folder) || !SecondStart.HasUsed(old)) return folder;
        try
        {
            // Not while a copy of the game uses it: this start will then find that copy there.
            using (SecondStart.Open(old)) { }
            Directory.Move(old, folder);
            return folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // After a double click too many, the other start may be renaming it right now.
            Thread.Sleep(MsOfAnotherStart);
            return Directory.Exists(folder) ? folder : old;
        }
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
