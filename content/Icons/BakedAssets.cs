namespace Content;

/// <summary>What other recipes have baked, for one that builds on them; any thread may ask.</summary>
sealed class BakedAssets : IDisposable
{
    /// <summary>All recipes that are baked at once look into the same open bundles.</summary>
    static readonly Lock s_turn = new();

    readonly Bundle[] m_bundles;
    readonly Dictionary<string, BakedSheet> m_sheets = [];

    public BakedAssets(IEnumerable<string> paths)
    {
        lock (s_turn)
            m_bundles = [.. paths.Select(path => Bundle.OpenNow(path) ?? throw new FileNotFoundException($"{path} is not baked yet."))];
    }

    public T Get<T>(string name) where T : class => Use(() => Bundle.Get<T>(name));

    /// <summary>A texture, to look things up in.</summary>
    public BakedSheet Sheet(string name)
    {
        lock (s_turn) return m_sheets.TryGetValue(name, out var sheet) ? sheet : m_sheets[name] = new(Bundle.Get<Texture>(name));
    }

    /// <summary>For code that looks for assets itself.</summary>
    public T Use<T>(Func<T> work)
    {
        lock (s_turn) return work();
    }

    public void Use(Action work)
    {
        lock (s_turn) work();
    }

    public void Dispose()
    {
        lock (s_turn)
            foreach (var bundle in m_bundles) bundle.Close();
    }
}
