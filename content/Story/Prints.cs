using System.Diagnostics;

namespace Content;

/// <summary>
/// Pictures that were rendered by the game's renderer in a second process of this tool. It needs no window, only a graphics card or a
/// software renderer.
/// </summary>
sealed class Prints : IDisposable
{
    public const string Command = "paint";
    public const int NothingDraws = 3;

    readonly DirectoryInfo m_folder = Directory.CreateTempSubdirectory("ashgrove-prints-");

    /// <summary>Why there are no pictures, if this isn't an error; otherwise null.</summary>
    public string? Missing { get; }

    public Prints(string what)
    {
        string program = Environment.ProcessPath!, own = typeof(Prints).Assembly.Location;
        bool isHost = Path.GetFileNameWithoutExtension(program) == "dotnet";
        var start = new ProcessStartInfo(program, [.. isHost ? [own] : (string[])[], Command, what, m_folder.FullName])
        {
            RedirectStandardError = true, RedirectStandardOutput = true,
        };
        if (OperatingSystem.IsLinux()) start.Environment["SDL_VIDEO_DRIVER"] = "offscreen";
        using var process = Process.Start(start)!;
        var errors = process.StandardError.ReadToEndAsync();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode == 0) return;
        string message = errors.Result.Trim();
        Dispose();
        if (process.ExitCode != NothingDraws) throw new InvalidOperationException(message);
        Missing = message;
    }

    /// <summary>Names without file extension, with slashes.</summary>
    public IEnumerable<string> Names => m_folder.EnumerateFiles("*.png", SearchOption.AllDirectories)
        .Select(file => Path.ChangeExtension(Path.GetRelativePath(m_folder.FullName, file.FullName), null).Replace('\\', '/'))
        .Order(StringComparer.Ordinal);

    public Texture Read(string name) => Texture.Decode(File.ReadAllBytes(Path.Combine(m_folder.FullName, name + ".png")));

    public void Dispose()
    {
        if (m_folder.Exists) m_folder.Delete(recursive: true);
        m_folder.Refresh();
    }
}
