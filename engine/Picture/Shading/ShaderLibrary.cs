namespace Engine;

/// <summary>All shader files by name: the engine's own, and those in the game's content folder.</summary>
static class ShaderLibrary
{
    public const string Grey = "Missing";

    static readonly Dictionary<string, Shader> s_shaders = [];
    static readonly Dictionary<string, string> s_parts = [];
    static readonly Dictionary<string, ShaderFile> s_files = [];
    static FileSystemWatcher? s_watcher;
    static volatile bool s_changed;

    public static Shader Missing => Named(Grey);

    public static Shader Named(string name)
    {
        lock (s_shaders)
        {
            if (s_shaders.TryGetValue(name, out var shader)) return shader;
            if (s_files.Count == 0) Read();
            if (s_files.TryGetValue(name, out var file)) return s_shaders[name] = new(file, isMissing: false);
            Journal.Write(Severity.Error, $"There is no shader \"{name}\"; it draws grey.");
            return s_shaders[name] = new(s_files[Grey], isMissing: true);
        }
    }

    public static string Part(string name)
    {
        if (s_parts.TryGetValue(name, out string? part)) return part;
        return s_parts[name] = Resource($"shaders/Parts/{name}.glsl");
    }

    /// <summary>A new start may have another content folder, and has another window.</summary>
    public static void Begin()
    {
        lock (s_shaders)
        {
            s_files.Clear();
            Read();
            foreach (var shader in s_shaders.Values) shader.Forget();
        }
        Watch();
    }

    /// <summary>Takes files that were written since the last frame; a broken one leaves the old look.</summary>
    public static void Refresh()
    {
        if (!s_changed) return;
        s_changed = false;
        lock (s_shaders)
        {
            Read();
            foreach (var (name, shader) in s_shaders)
                if (s_files.TryGetValue(name, out var file) && file.Body != shader.File.Body | file.Path != shader.File.Path) shader.Replace(file);
        }
        Journal.Write(Severity.Info, "Shaders were read again.");
    }

    static void Read()
    {
        var assembly = typeof(ShaderLibrary).Assembly;
        foreach (string name in assembly.GetManifestResourceNames())
            if (name.StartsWith("shaders/") && !name.StartsWith("shaders/Parts/")) Add(name, Resource(name));
        string folder = Path.Combine(App.ContentFolder, "shaders");
        if (!Directory.Exists(folder)) return;
        foreach (string path in Directory.EnumerateFiles(folder, "*.glsl", SearchOption.AllDirectories).Order())
            Add(Path.GetRelativePath(App.ContentFolder, path), File.ReadAllText(path));
    }

    static void Add(string path, string text)
    {
        try
        {
            var file = new ShaderFile(path, text);
            s_files[file.Name] = file;
        }
        catch (FormatException error) { Journal.Write(Severity.Error, error.Message); }
    }

    static void Watch()
    {
        s_watcher?.Dispose();
        s_watcher = null;
        string folder = Path.Combine(App.ContentFolder, "shaders");
        if (!Gpu.Device.Draws || !Directory.Exists(folder)) return;
        s_watcher = new(folder, "*.glsl") { IncludeSubdirectories = true };
        s_watcher.Changed += (_, _) => s_changed = true;
        s_watcher.Created += (_, _) => s_changed = true;
        s_watcher.Renamed += (_, _) => s_changed = true;
        s_watcher.EnableRaisingEvents = true;
    }

    static string Resource(string name)
    {
        using var reader = new StreamReader(typeof(ShaderLibrary).Assembly.GetManifestResourceStream(name)!);
        return reader.ReadToEnd();
    }
}
