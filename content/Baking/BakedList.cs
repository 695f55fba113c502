using System.Text.Json;

namespace Content;

/// <summary>Stores from which inputs each bundle was baked.</summary>
sealed class BakedList
{
    readonly string m_folder;
    readonly SortedDictionary<string, string> m_keys;

    string FilePath => Path.Combine(m_folder, "baked.json");

    BakedList(string folder)
    {
        m_folder = folder;
        try { m_keys = JsonSerializer.Deserialize<SortedDictionary<string, string>>(File.ReadAllText(FilePath))!; }
        catch (Exception error) when (error is IOException or JsonException) { m_keys = []; }
    }

    public static BakedList Read(string folder) => new(folder);

    public bool Has(string bundle, string key) => m_keys.GetValueOrDefault(bundle) == key && File.Exists(PathOf(bundle));

    public void Set(string bundle, string key)
    {
        lock (m_keys)
        {
            m_keys[bundle] = key;
            File.WriteAllText(FilePath, JsonSerializer.Serialize(m_keys));
        }
    }

    /// <summary>Deletes bundles for which there is no recipe any more.</summary>
    public void Keep(IEnumerable<string> bundles)
    {
        var names = bundles.ToHashSet();
        foreach (string path in Directory.EnumerateFiles(m_folder, "*.bundle"))
            if (!names.Contains(Path.GetFileNameWithoutExtension(path))) File.Delete(path);
    }

    string PathOf(string bundle) => Path.Combine(m_folder, bundle + ".bundle");
}
