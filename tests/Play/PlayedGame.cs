using System.Diagnostics;
using System.Globalization;
using System.Text;
using System.Text.Json;

/// <summary>The running game, played from outside by the driver's commands.</summary>
sealed class PlayedGame : IDisposable
{
    const int LogLines = 40;
    /// <summary>Longer than any answer takes, also on a machine with ten times as much to do as it can.</summary>
    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(10);
    static readonly TimeSpan s_timeToClose = TimeSpan.FromSeconds(30);
    /// <summary>UTF-8 without a mark at the beginning, which would be part of the first command.</summary>
    static readonly UTF8Encoding s_letters = new(encoderShouldEmitUTF8Identifier: false);

    readonly string m_program = Path.Combine(AppContext.BaseDirectory, "AshgroveDale.dll");
    string[] m_options;
    string m_folder = NewFolder();
    readonly Queue<string> m_log = new();
    readonly IDisposable m_place = GamePlace.Take();
    Process m_process;

    /// <param name="options">Of the game's command line. Every frame lasts 1/60 s, so without a window time runs as fast as the
    /// machine can.</param>
    public PlayedGame(params string[] options)
    {
        m_options = ["--fixed-step", .. options];
        m_process = Start();
    }

    PlayedGame(string program, string[] options)
    {
        (m_program, m_options) = (program, options);
        m_process = Start();
    }

    /// <summary>Played under Wine instead of the game beside this program, when it is set.</summary>
    public static string? WindowsProgram { get; set; }

    /// <summary>Seconds of the game's own time since the start.</summary>
    public double Seconds { get; private set; }

    /// <summary>The end of all that the game has written.</summary>
    public string[] Log
    {
        get { lock (m_log) return [.. m_log]; }
    }

    public bool HasEnded => m_process.HasExited;
    public int ExitCode => m_process.ExitCode;

    /// <summary>Another build of the game, in real time.</summary>
    public static PlayedGame Of(string program, params string[] options) => new(program, options);

    public void Do(string command) => Ask(command);

    /// <summary>What the game answers; an error of the game's is one of the journey.</summary>
    public JsonElement Ask(string command)
    {
        Send(command);
        var line = m_process.StandardOutput.ReadLineAsync();
        if (!line.Wait(s_patience))
        {
            Kill();
            throw new JourneyException($"The game did not answer within {s_patience.TotalMinutes} minutes.");
        }
        var answer = JsonDocument.Parse(line.Result ?? throw Ended()).RootElement;
        if (answer.TryGetProperty("error", out var error)) throw new JourneyException(error.GetString()!);
        return answer.TryGetProperty("answer", out var said) ? said : default;
    }

    public void Wait(double seconds)
    {
        Do(string.Create(CultureInfo.InvariantCulture, $"seconds {seconds:0.##}"));
        Seconds += seconds;
    }

    public void WaitFor(string screen) => Do($"wait-for {screen}");

    /// <summary>The store has its orders, has closed those whose goods were saved, and knows who is a member since when.</summary>
    public void ComeHome()
    {
        WaitFor("MainHubScreen");
        Do("expect store.ready = true");
        Do("expect membership.ready = true");
        Wait(1);
    }

    public void Press(string key)
    {
        Do($"key {key} down");
        Wait(0.1);
        Do($"key {key} up");
    }

    /// <summary>Closes the game as a player does.</summary>
    public void Quit()
    {
        Do("quit");
        WaitForEnd();
    }

    /// <summary>Of a game whose window was closed: it waits for no more commands.</summary>
    public void LetEnd()
    {
        m_process.StandardInput.Close();
        WaitForEnd();
    }

    void WaitForEnd()
    {
        if (!m_process.WaitForExit(s_patience)) throw new JourneyException("The game does not end.");
        // Also waits for the last lines of the log.
        m_process.WaitForExit();
        if (m_process.ExitCode != 0) throw new JourneyException($"The game ended with {m_process.ExitCode}.");
    }

    /// <summary>Ends the game so soon after a command, or while it is still being obeyed.</summary>
    public void EndWithin(int milliseconds, string command)
    {
        var end = Task.Run(async () =>
        {
            await Task.Delay(milliseconds);
            Kill();
        });
        try
        {
            Do(command);
            while (true) Do("frames 1");
        }
        catch (JourneyException) when (end.Wait(TimeSpan.FromMinutes(1))) { }
    }

    public void Kill()
    {
        m_process.Kill(entireProcessTree: true);
        m_process.WaitForExit();
    }

    /// <summary>Starts the game that has ended again, with the same saved game.</summary>
    public void Relaunch()
    {
        m_process.Dispose();
        m_process = Start();
    }

    /// <summary>What the game has written until now, for another time.</summary>
    public void KeepCopy(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        Copy(m_folder, folder);
    }

    /// <summary>Goes on with such a copy instead.</summary>
    /// <param name="damage">Gets the game's new folder before the game starts.</param>
    public void TakeCopy(string folder, Action<string>? damage = null)
    {
        Kill();
        Directory.Delete(m_folder, recursive: true);
        m_folder = NewFolder();
        Copy(folder, m_folder);
        damage?.Invoke(m_folder);
        Relaunch();
    }

    /// <summary>As somebody who has never played, or as whoever the options make of her.</summary>
    public void BeginAnew(params string[] options)
    {
        Directory.Delete(m_folder, recursive: true);
        (m_folder, m_options) = (NewFolder(), ["--fixed-step", .. options]);
        Relaunch();
    }

    public void Dispose()
    {
        Kill();
        m_process.Dispose();
        Directory.Delete(m_folder, recursive: true);
        m_place.Dispose();
    }

    static string NewFolder() => Directory.CreateTempSubdirectory("ashgrove-play").FullName;

    static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        // Only a running game has that one, and those that it is just writing.
        foreach (string file in Directory.GetFiles(from).Select(Path.GetFileName)
            .Where(static file => file != "running" && !file!.EndsWith(".tmp", StringComparison.Ordinal))!)
            File.Copy(Path.Combine(from, file), Path.Combine(to, file), overwrite: true);
        foreach (string folder in Directory.GetDirectories(from)) Copy(folder, Path.Combine(to, Path.GetFileName(folder)));
    }

    Process Start()
    {
        string runner = WindowsProgram == null ? "dotnet" : "wine", program = WindowsProgram ?? m_program;
        var process = Process.Start(new ProcessStartInfo(runner, [program, "--drive", "-", "--save", m_folder, .. m_options])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            Environment = { ["TZ"] = "UTC" },
            StandardInputEncoding = s_letters, StandardOutputEncoding = s_letters, StandardErrorEncoding = s_letters,
        })!;
        process.ErrorDataReceived += (_, line) => Keep(line.Data);
        process.BeginErrorReadLine();
        return process;
    }

    void Send(string command)
    {
        try
        {
            m_process.StandardInput.WriteLine(command);
            m_process.StandardInput.Flush();
        }
        catch (IOException) { throw Ended(); }
    }

    JourneyException Ended()
    {
        if (!m_process.WaitForExit(s_timeToClose)) return new("The game is closing, but does not end.");
        // Also waits for the last lines of the log, which may tell why.
        m_process.WaitForExit();
        return new($"The game has ended with {m_process.ExitCode}. Its last words: {Log.LastOrDefault()}");
    }

    void Keep(string? line)
    {
        if (line == null) return;
        lock (m_log)
        {
            if (m_log.Count == LogLines) m_log.Dequeue();
            m_log.Enqueue(line);
        }
    }
}

/// <summary>The game did not do what the journey asked or expected.</summary>
sealed class JourneyException(string message) : Exception(message);
