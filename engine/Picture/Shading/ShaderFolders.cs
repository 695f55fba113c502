namespace Engine;

/// <summary>Finds the shader files. Inside the repository the sources are used, so that changes show at once.</summary>
static class ShaderFolders
{
    const string Resources = "shaders/";

    public static string Game => Source("content/shaders") ?? Path.Combine(App.ContentFolder, "shaders");
    public static string? Engine => Source("engine/Picture/Shaders");

    public static IEnumerable<(string Path, string Text)> OfGame() => Files(Game);

    public static IEnumerable<(string Path, string Text)> OfEngine()
    {
        if (Engine is { } folder) return Files(folder);
        return typeof(ShaderFolders).Assembly.GetManifestResourceNames()
            .Where(name => name.StartsWith(Resources)).Select(name => (name[Resources.Length..], Resource(name)));
    }

    static IEnumerable<(string, string)> Files(string folder) => !Directory.Exists(folder) ? []
        : Directory.EnumerateFiles(folder, "*.glsl", SearchOption.AllDirectories).Order()
            .Select(path => (Path.GetRelativePath(folder, path), File.ReadAllText(path)));

    /// <summary>The source folder, if the content folder is the repository's artifacts/content, which players don't have.</summary>
    static string? Source(string folder)
    {
        var artifacts = Directory.GetParent(App.ContentFolder);
        if (artifacts?.Name != "artifacts" || artifacts.Parent == null) return null;
        string source = Path.Combine(artifacts.Parent.FullName, folder);
        return Directory.Exists(source) ? source : null;
    }

    static string Resource(string name)
    {
        using var reader = new StreamReader(typeof(ShaderFolders).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
