using MessagePack;
using Quorvik.Core.Logging;

namespace Quorvik.Core.KVS;

/// <summary>Values of simple kinds by name; dictionaries may lie in one another. Times must be UTC.</summary>
public sealed class KVSDictionary : ASaved
{
    readonly Dictionary<string, object?> m_values = [];

    public IReadOnlyCollection<string> Keys => m_values.Keys;

    /// <summary>The fallback also when something of another kind lies there.</summary>
    public T Get<T>(string key, T defaultValue)
    {
        if (!m_values.TryGetValue(key, out object? value)) return defaultValue;
        if (value is T wanted) return wanted;
        if (value != null)
            Log.Error(LogID.KVS, "KVS expected type {0} but found type {1} at {2}!", typeof(T).Name, value.GetType().Name, key);
        return defaultValue;
    }

    /// <summary>An unchanged value changes nothing.</summary>
    public void Set<T>(string key, T value)
    {
        if (value is DateTime { Kind: not DateTimeKind.Utc })
        {
            Log.Error(LogID.KVS, "KVS Requires you to use UTC format DateTimes!");
            return;
        }
        if (m_values.TryGetValue(key, out object? old) && Equals(old, value)) return;
        KVSValues.CheckKind(value);
        m_values[key] = Enter(value);
        SetDirty();
    }

    public KVSDictionary? GetDictionary(string key, bool createIfDoesntExist = false)
    {
        var found = Get<KVSDictionary?>(key, null);
        if (found == null && createIfDoesntExist) Set(key, found = new());
        return found;
    }

    public bool ContainsKey(string key) => m_values.ContainsKey(key);

    public void RemoveKey(string key)
    {
        if (m_values.Remove(key)) SetDirty();
    }

    public void Clear()
    {
        if (m_values.Count == 0) return;
        m_values.Clear();
        SetDirty();
    }

    internal override void CopyFrom(ASaved other)
    {
        m_values.Clear();
        base.CopyFrom(other);
    }

    internal override void Write(ref MessagePackWriter writer)
    {
        writer.WriteArrayHeader(1);
        writer.WriteMapHeader(m_values.Count);
        foreach (var (key, value) in m_values)
        {
            writer.Write(key);
            KVSValues.Write(ref writer, value);
        }
    }

    internal override void Read(ref MessagePackReader reader)
    {
        if (!KVSValues.TryEnter(ref reader, out int extra)) return;
        for (int left = reader.ReadMapHeader(); left > 0; left--)
        {
            string key = reader.ReadString() ?? "";
            var before = reader;
            try { m_values[key] = Enter(KVSValues.Read(ref reader)); }
            catch (Exception error) when (Unreadable.Is(error)) { Unreadable.Skip(ref reader, before, key, error); }
        }
        KVSValues.Leave(ref reader, extra);
    }

    object? Enter(object? value)
    {
        if (value is ASaved part) part.Owner = this;
        return value;
    }
}
