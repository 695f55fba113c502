using Quorvik.Assets;

namespace Quorvik.Tests.Assets;

/// <summary>A headless application with some small bundles.</summary>
sealed class BundleShelf : IDisposable
{
    readonly TestApp m_app = new();
    bool m_hasEnded;

    public string Folder => Path.Combine(m_app.Folder, "content");
    public string Kept => Path.Combine(m_app.Folder, "bundles");
    public IEnumerable<string> Errors => m_app.Lines.Where(line => line.Severity == Severity.Error).Select(line => line.Text);
    public static AssetBundleManager Manager => AssetBundleManager.Instance;

    public string Put(string name, params string[] needs) => Put(Folder, name, $"I am {name}.", needs);

    /// <summary>Creates a bundle with one text, "Hello".</summary>
    public static string Put(string folder, string name, string text, params string[] needs)
    {
        var writer = new BundleWriter();
        writer.Needs.AddRange(needs);
        writer.Add("Hello", text);
        writer.Save(Path.Combine(Directory.CreateDirectory(folder).FullName, name + ".bundle"));
        return Path.Combine(folder, name + ".bundle");
    }

    /// <summary>Writes the content folder's description of its bundles.</summary>
    public void WriteDescription(string list) =>
        File.WriteAllText(Path.Combine(Folder, "assetbundlemanager-def"), $$"""{"m_hash": "{{Bundle.HashOf(PutList(Folder, list))}}"}""");

    public static string PutList(string folder, string list)
    {
        var writer = new BundleWriter();
        writer.Add("AssetBundleManager", list);
        string path = Path.Combine(folder, "assetbundlemanager.bundle");
        writer.Save(path);
        return path;
    }

    public void Open() => App.Wait(AssetBundleManager.Initialise(Folder));

    /// <summary>Returns those of the given bundles that are loaded.</summary>
    public static string Loaded(string names) =>
        string.Concat(names.Where(name => Manager.IsAssetBundleDownloadedAndLoaded(name.ToString())));

    /// <summary>Ends the application; another one can use its folder.</summary>
    public string Restart()
    {
        m_app.Dispose();
        m_hasEnded = true;
        return m_app.Folder;
    }

    public void Dispose()
    {
        if (!m_hasEnded) m_app.Dispose();
        Directory.Delete(m_app.Folder, true);
    }
}
