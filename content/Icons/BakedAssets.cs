namespace Content;

/// <summary>Gives recipes access to the assets from other bundles. Can be used from any thread.</summary>
sealed class BakedAssets : IDisposable
{
    /// <summary>All recipes that run at the same time share the open bundles.</summary>
    static readonly Lock s_turn = new();

    readonly Bundle[] m_bundles;
    readonly Dictionary<string, BakedSheet> m_sheets = [];

    public BakedAssets(IEnumerable<string> paths)
    {
        lock (s_turn)
            m_bundles = [.. paths.Select(path => Bundle.OpenNow(path) ?? throw new FileNotFoundException($"{path} is not baked yet."))];
    }

    public T Get<T>(string name) where T : class => Use(() => Bundle.Get<T>(name));

    /// <summary>Returns a texture whose pixels can be read.</summary>
    public BakedSheet Sheet(string name)
    {
        lock (s_turn) return m_sheets.TryGetValue(name, out var sheet) ? sheet : m_sheets[name] = new(Bundle.Get<Texture>(name));
    }

    /// <summary>Runs code that looks for assets itself.</summary>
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
