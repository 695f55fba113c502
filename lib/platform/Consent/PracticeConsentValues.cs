namespace Quorvik.Platform;

/// <summary>Keeps what the player has answered in a file; one that makes no sense is put aside, and she is asked again.</summary>
sealed class PracticeConsentValues(string path) : IConsentValues
{
    Dictionary<string, string>? m_values;

    Dictionary<string, string> Values => m_values ??=
        PracticeFile.Read<Dictionary<string, string>>(path, static values => !values.ContainsValue(null!)) ?? [];

    public void Load() => m_values = null;
    public bool Contains(string key) => Values.ContainsKey(key);
    public string Get(string key) => Values.GetValueOrDefault(key) ?? "";

    public void Put(string key, string value) => PutAll([new(key, value)]);

    /// <summary>All of them or none.</summary>
    public void PutAll(IEnumerable<KeyValuePair<string, string>> values)
    {
        foreach (var (key, value) in values) Values[key] = value;
        PracticeFile.WriteLater(path, Values);
    }
}
