using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

/// <summary>The running game, played from outside by the driver's commands.</summary>
sealed class PlayedGame : IDisposable
{
    /// <summary>Longer than any answer takes, also on a busy machine.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(5);

    readonly Process m_process;
    readonly string m_folder = Directory.CreateTempSubdirectory("ashgrove-play").FullName;

    /// <param name="inWindow">Otherwise nothing is drawn, and time runs as fast as the machine can.</param>
    public PlayedGame(bool inWindow)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "AshgroveDale.dll");
        string[] arguments = [program, "--drive", "-", "--fixed-step", "--save", m_folder,
            .. inWindow ? (string[])["--size", "960x540"] : ["--headless"]];
        m_process = Process.Start(new ProcessStartInfo("dotnet", arguments)
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        m_process.ErrorDataReceived += static (_, _) => { };
        m_process.BeginErrorReadLine();
    }

    /// <summary>Seconds of the game's own time since the start.</summary>
    public double Seconds { get; private set; }

    public void Do(string command) => Ask(command);

    /// <summary>What the game answers; an error of the game's is one of the journey.</summary>
    public JsonElement Ask(string command)
    {
        m_process.StandardInput.WriteLine(command);
        m_process.StandardInput.Flush();
        using var patience = new Timer(_ => m_process.Kill(), null, s_patience, Timeout.InfiniteTimeSpan);
        string line = m_process.StandardOutput.ReadLine() ?? throw new InvalidOperationException($"The game ended at \"{command}\".");
        var answer = JsonDocument.Parse(line).RootElement;
        if (answer.TryGetProperty("error", out var error)) throw new InvalidOperationException($"{command}: {error}");
        return answer.TryGetProperty("answer", out var said) ? said : default;
    }

    public void Wait(double seconds)
    {
        Do(string.Create(CultureInfo.InvariantCulture, $"seconds {seconds:0.##}"));
        Seconds += seconds;
    }

    /// <summary>Files are read in real time, however quickly that of the game flies.</summary>
    public void WaitFor(string screen) => Do($"wait-for {screen} 1e6");

    public void Press(string key)
    {
        Do($"key {key} down");
        Wait(0.1);
        Do($"key {key} up");
    }

    public void Dispose()
    {
        if (!m_process.HasExited) m_process.Kill(entireProcessTree: true);
        m_process.WaitForExit();
        m_process.Dispose();
        Directory.Delete(m_folder, recursive: true);
    }
}
