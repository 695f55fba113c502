using Quorvik.Core.Logging;

namespace Quorvik.Assets;

/// <summary>The descriptions of all available bundles by name.</summary>
sealed class AssetBundleList
{
    const string Ending = ".bundle";

    readonly Dictionary<string, AssetBundleInfo> m_infos = [];
    readonly Dictionary<string, string[]> m_dependencies = [];

    /// <summary>Removes the file extension from a name, if there is one.</summary>
    public static string NameOf(string assetBundleName) =>
        assetBundleName.EndsWith(Ending, StringComparison.Ordinal) ? assetBundleName[..^Ending.Length] : assetBundleName;

    public static string FileIn(string folder, string name) => Path.Combine(folder, name + Ending);

    public bool IsEmpty => m_infos.Count == 0;

    /// <summary>Reads the bundles in the content folder.</summary>
    public static async Task<AssetBundleList> ReadLocal(string folder)
    {
        var list = new AssetBundleList();
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*" + Ending) : [];
        foreach (var info in await Task.WhenAll(files.Select(Read)))
            if (info != null) list.m_infos[info.AssetBundleName] = info;
        return list;
    }

    /// <summary>
    /// Applies the local list: it adds bundles outside the content folder, and marks those that are excluded or read into memory.
    /// </summary>
    public void ApplyLocalList(IEnumerable<AssetBundleInfo> local)
    {
        foreach (var info in local)
        {
            var said = info with { Distribution = info.Distribution ?? BundleDistributionMode.EmbeddedStreamingAssets };
            m_infos[info.AssetBundleName] = Find(info.AssetBundleName) is { } found && !said.IsExcluded
                ? found with { LoadInMemory = said.LoadInMemory, Distribution = said.Distribution }
                : said;
        }
    }

    /// <summary>
    /// Applies a server's list: it adds new bundles, replaces older versions, and excludes those that the server excludes.
    /// </summary>
    public void Add(IEnumerable<AssetBundleInfo> remote)
    {
        foreach (var info in remote)
        {
            var mine = Find(info.AssetBundleName);
            bool isNewer = info.DistributionMode.RemoteMode && mine?.Hash != info.Hash;
            if (mine == null || info.IsExcluded || isNewer) m_infos[info.AssetBundleName] = info;
        }
    }

    public AssetBundleInfo? Find(string name) => m_infos.GetValueOrDefault(name);

    /// <summary>All direct and indirect dependencies that are not excluded from this build, nearest first.</summary>
    public string[] DependenciesOf(string name)
    {
        if (m_dependencies.TryGetValue(name, out string[]? known)) return known;
        var found = new List<string> { name };
        for (int i = 0; i < found.Count; i++)
            foreach (string need in Find(found[i])?.Needs ?? [])
                if (!found.Contains(need)) found.Add(need);
        return m_dependencies[name] = [.. found.Skip(1).Where(one => Find(one)?.IsExcluded != true)];
    }

    static async Task<AssetBundleInfo?> Read(string path)
    {
        if (await Bundle.Open(path) is not { } bundle) return null;
        bundle.Close();
        if (bundle.Name != Path.GetFileNameWithoutExtension(path))
            Log.Warning(LogID.ASSET_MANAGER, "The file {0} holds the bundle {1}.", path, bundle.Name);
        return new(bundle.Name, bundle.Hash, 0, bundle.Needs)
        {
            LocalPath = path, Distribution = BundleDistributionMode.EmbeddedStreamingAssets,
        };
    }
}
