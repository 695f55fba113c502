using Quorvik.Core;

namespace Quorvik.StandIns;

/// <summary>A service that collects crash reports with the log lines before each crash.</summary>
public interface ICrashService
{
    string LogLevel { get; set; }

    /// <summary>Returns "available", or the reason why the service can't work here.</summary>
    Task<string> CheckDependencies();
    /// <summary>Starts the service.</summary>
    void Start();
    /// <summary>While collection is off, no events are recorded.</summary>
    void SetCollection(bool isOn);
    /// <summary>Sets which purposes the player has allowed, by their names.</summary>
    void SetConsent(IReadOnlyDictionary<string, bool> consent);
    void SetCustomKey(string key, string value);
    void SetUserId(string id);
    void Write(string line);
    void RecordException(Exception exception);
    void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>A stand-in that writes reports.jsonl. Its last lines and its keys are also written into crash.txt.</summary>
public sealed class LocalCrashService : ICrashService
{
    public const string Available = "available";
    const int MostLines = 100;

    readonly LineFile m_file = new("reports.jsonl");
    readonly Queue<string> m_lines = new(MostLines);
    readonly SortedDictionary<string, string> m_keys = new(StringComparer.Ordinal);
    readonly Dictionary<string, bool> m_consent = [];
    bool m_isCollecting = true;

    /// <summary>The result of the next check of dependencies; for tests and the driver.</summary>
    public static string Status { get; set; } = Available;

    public string LogLevel { get; set; } = "Debug";

    public Task<string> CheckDependencies() => Task.FromResult(Status);
    public void Start() => App.CrashNotes = Notes;
    public void SetCollection(bool isOn) => m_isCollecting = isOn;

    public void SetConsent(IReadOnlyDictionary<string, bool> consent)
    {
        foreach (var (purpose, isAllowed) in consent) m_consent[purpose] = isAllowed;
    }

    public void SetCustomKey(string key, string value)
    {
        lock (m_lines) m_keys[key] = value;
    }

    public void SetUserId(string id) => SetCustomKey("user", id);

    public void Write(string line)
    {
        lock (m_lines)
        {
            if (m_lines.Count == MostLines) m_lines.Dequeue();
            m_lines.Enqueue(line);
        }
    }

    public void RecordException(Exception exception)
    {
        string[] notes = [.. Notes()];
        Add("exception", new() { ["error"] = exception.ToString(), ["notes"] = notes });
    }

    public void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters)
    {
        if (m_isCollecting) Add(name, new() { ["parameters"] = parameters.ToDictionary(), ["consent"] = m_consent.ToDictionary() });
    }

    /// <summary>Can be called on any thread, because crashes can occur on any thread.</summary>
    IEnumerable<string> Notes()
    {
        lock (m_lines) return [.. m_keys.Select(pair => $"{pair.Key}: {pair.Value}"), .. m_lines];
    }

    void Add(string kind, Dictionary<string, object?> values)
    {
        values["event"] = kind;
        values["time"] = Clock.Machine.GetUtcNow().ToString("O");
        m_file.Add(() => JSON.Serialise(values));
    }

    [AtStart]
    static void Reset() => Status = Available;
}
