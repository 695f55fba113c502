using System.IO.Enumeration;

namespace Content;

/// <summary>The source files of the bundles. All names are relative to the folder and use slashes.</summary>
sealed class Sources(string folder)
{
    public string Folder => folder;

    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>
    /// Returns the files that match the patterns. A pattern is a folder and a file name that can contain *; "**" stands for all files in
    /// all subfolders.
    /// </summary>
    public IReadOnlyList<string> Matching(IEnumerable<string> patterns) =>
        [.. patterns.SelectMany(Matching).Distinct().Order(StringComparer.Ordinal)];

    IEnumerable<string> Matching(string pattern)
    {
        int slash = pattern.LastIndexOf('/');
        string name = pattern[(slash + 1)..], inside = Path.Combine(folder, pattern[..Math.Max(slash, 0)]);
        if (!Directory.Exists(inside)) return [];
        var depth = name == "**" ? SearchOption.AllDirectories : SearchOption.TopDirectoryOnly;
        return from path in Directory.EnumerateFiles(inside, "*", depth)
               where name == "**" || FileSystemName.MatchesSimpleExpression(name, Path.GetFileName(path), ignoreCase: false)
               select Path.GetRelativePath(folder, path).Replace('\\', '/');
    }
}
