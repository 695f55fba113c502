using System.IO.Enumeration;

namespace Content;

/// <summary>The files that bundles are made from; all names are relative to one folder and use slashes.</summary>
sealed class Sources(string folder)
{
    public string Folder => folder;

    public string PathOf(string file) => Path.Combine(folder, file);

    /// <summary>Patterns are a folder and a file name that may hold *; "**" instead of a name takes all files at any depth.</summary>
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
