namespace Content;

/// <summary>What other recipes have baked, for one that builds on them; any thread may ask.</summary>
sealed class BakedAssets : IDisposable
{
    readonly Bundle[] m_bundles;
    readonly Dictionary<string, BakedSheet> m_sheets = [];

    public BakedAssets(IEnumerable<string> paths) =>
        m_bundles = [.. paths.Select(path => Bundle.OpenNow(path) ?? throw new FileNotFoundException($"{path} is not baked yet."))];

    public T Get<T>(string name) where T : class => Use(() => Bundle.Get<T>(name));

    /// <summary>A texture, to look things up in.</summary>
    public BakedSheet Sheet(string name)
    {
        lock (m_bundles) return m_sheets.TryGetValue(name, out var sheet) ? sheet : m_sheets[name] = new(Bundle.Get<Texture>(name));
    }

    /// <summary>For code that looks for assets itself.</summary>
    public T Use<T>(Func<T> work)
    {
        lock (m_bundles) return work();
    }

    public void Use(Action work)
    {
        lock (m_bundles) work();
    }

    public void Dispose()
    {
        foreach (var bundle in m_bundles) bundle.Close();
    }
}
