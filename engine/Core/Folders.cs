using System.Globalization;

namespace Engine;

/// <summary>Where things lie on this machine.</summary>
static class Folders
{
    /// <summary>The nearest folder "content" above the program that holds baked bundles.</summary>
    public static string Content => field ??= FindContent();

    /// <summary>Read before the first culture is set, from what the system says.</summary>
    public static string Language { get; } = ReadLanguage();

    public static string Data(AppOptions options)
    {
        string folder = options.DataFolder
            ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), options.Id);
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

    static string ReadLanguage()
    {
        if (CultureInfo.InstalledUICulture.Name is { Length: > 0 } name) return name;
        foreach (string variable in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable)?.Split('.', '@')[0] is { Length: > 1 } value)
                return value is "C" or "POSIX" ? "en" : value.Replace('_', '-');
        return "en";
    }
}
