using System.Text.Json;
using Quorvik.Core.Logging;

namespace Quorvik.Platform;

/// <summary>Keeps what the player has answered in a file; one that makes no sense is put aside, and she is asked again.</summary>
sealed class PracticeConsentValues(string path) : IConsentValues
{
    Dictionary<string, string>? m_values;

    Dictionary<string, string> Values => m_values ??= Read();

    public void Load() => m_values = Read();
    public bool Contains(string key) => Values.ContainsKey(key);
    public string Get(string key) => Values.GetValueOrDefault(key, "");

    public void Put(string key, string value) => PutAll([new(key, value)]);

    /// <summary>All of them or none.</summary>
    public void PutAll(IEnumerable<KeyValuePair<string, string>> values)
    {
        foreach (var (key, value) in values) Values[key] = value;
        PracticeFile.TryWrite(path, Values);
    }

    Dictionary<string, string> Read()
    {
        if (!File.Exists(path)) return [];
        try { return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(path)) ?? []; }
        catch (JsonException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} is damaged and was put aside.", Path.GetFileName(path));
            PracticeFile.PutAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(Core.LogID.PLATFORM, "{0} can't be read: {1}", Path.GetFileName(path), error.Message);
        }
        return [];
    }
}
