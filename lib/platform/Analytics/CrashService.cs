using Quorvik.Core;

namespace Quorvik.Platform;

/// <summary>Stands in for a service that collects reports of crashes, and with them what led up to each.</summary>
public interface ICrashService
{
    string LogLevel { get; set; }

    /// <summary>"available", or why the service can't work here.</summary>
    Task<string> CheckDependencies();
    /// <summary>The service begins to work.</summary>
    void Start();
    /// <summary>While it is off, no events are logged.</summary>
    void SetCollection(bool isOn);
    /// <summary>What the player allows, by the name of the purpose.</summary>
    void SetConsent(IReadOnlyDictionary<string, bool> consent);
    void SetCustomKey(string key, string value);
    void SetUserId(string id);
    void Write(string line);
    void RecordException(Exception exception);
    void LogEvent(string name, IReadOnlyDictionary<string, object?> parameters);
}

/// <summary>Writes reports.jsonl; its last lines and its keys also stand in crash.txt.</summary>
public sealed class LocalCrashService : ICrashService
{
    public const string Available = "available";
    const int MostLines = 100;

    readonly LineFile m_file = new("reports.jsonl");
    readonly Queue<string> m_lines = new(MostLines);
    readonly SortedDictionary<string, string> m_keys = new(StringComparer.Ordinal);
    readonly Dictionary<string, bool> m_consent = [];
    bool m_isCollecting = true;

    /// <summary>What the next check of the dependencies finds; for tests and the driver.</summary>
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

    /// <summary>Asked by any thread, as crashes come from any.</summary>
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
