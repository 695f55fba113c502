using System.Globalization;
using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvik.Assets;

/// <summary>
/// Fetches bundles from a server. Only over https, and nothing is used before its hash was checked;
/// files are kept under their hash, so no name from outside ever becomes a path.
/// </summary>
/// <param name="urlFormat">{0} is the platform, {1} the hash, {2} the bundle's name, {3} its CRC.</param>
/// <param name="folder">Keeps what was fetched.</param>
sealed class RemoteBundles(string urlFormat, string folder, HttpMessageHandler? handler = null)
{
    const int HashDigits = 32, LargestList = 4 << 20, ChunkSize = 1 << 16;
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    readonly HttpClient m_client = new(handler ?? new SocketsHttpHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Reads the list of bundles, which is fetched once for each hash, and forgets kept files that it no longer names.</summary>
    public async Task<IReadOnlyList<AssetBundleInfo>> ReadList(ManagerDefinition definition)
    {
        byte[] data = await FetchList(definition.URL!, definition.Hash?.ToLowerInvariant());
        var list = JsonSerializer.Deserialize<AssetBundleInfo[]>(data) ?? [];
        foreach (var info in list)
            if (!IsWhole(info)) throw new InvalidDataException("the list of bundles is damaged");
        string[] kept = [.. list.Select(PathOf), ListPath(HashOf(data))];
        foreach (string path in Directory.GetFiles(folder))
            if (!kept.Contains(path)) File.Delete(path);
        return list;
    }

    public bool Has(AssetBundleInfo info) => File.Exists(PathOf(info));

    public string GetRemoteAssetBundleURL(AssetBundleInfo info) => urlFormat
        .Replace("{0}", AssetBundleUtils.GetPlatformName()).Replace("{1}", info.Hash)
        .Replace("{2}", Uri.EscapeDataString(info.AssetBundleName)).Replace("{3}", info.CRC.ToString(CultureInfo.InvariantCulture));

    /// <summary>Gives the path of the file, fetched if need be.</summary>
    public async Task<string> Fetch(AssetBundleInfo info, string url, IProgress<float> progress)
    {
        string path = PathOf(info), unfinished = path + ".new";
        if (File.Exists(path)) return path;
        Directory.CreateDirectory(folder);
        try
        {
            await using (var file = File.Create(unfinished)) await Download(url, file, info.Size, progress);
            if (Bundle.HashOf(unfinished) != info.Hash) throw new InvalidDataException("the file has another hash");
            File.Move(unfinished, path, overwrite: true);
            return path;
        }
        finally { File.Delete(unfinished); }
    }

    /// <summary>The next one who asks fetches it again.</summary>
    public void Forget(AssetBundleInfo info) => File.Delete(PathOf(info));

    string PathOf(AssetBundleInfo info) => Path.Combine(folder, info.Hash + ".bundle");

    string ListPath(string hash) => Path.Combine(folder, hash + ".json");

    async Task<byte[]> FetchList(string url, string? hash)
    {
        if (hash is { Length: HashDigits } && hash.All(char.IsAsciiHexDigitLower) && File.Exists(ListPath(hash))
            && await File.ReadAllBytesAsync(ListPath(hash)) is var kept && HashOf(kept) == hash) return kept;
        var data = new MemoryStream();
        await Download(url, data, LargestList, null);
        byte[] list = data.ToArray();
        if (HashOf(list) != hash) throw new InvalidDataException("the list of bundles has another hash");
        Directory.CreateDirectory(folder);
        await File.WriteAllBytesAsync(ListPath(hash), list);
        return list;
    }

    async Task Download(string url, Stream into, long most, IProgress<float>? progress)
    {
        if (!Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme != Uri.UriSchemeHttps)
            throw new InvalidOperationException("bundles are only fetched over https");
        using var silence = new CancellationTokenSource(s_patience);
        try
        {
            using var answer = await m_client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, silence.Token);
            answer.EnsureSuccessStatusCode();
            await using var from = await answer.Content.ReadAsStreamAsync(silence.Token);
            var chunk = new byte[ChunkSize];
            long length = 0;
            for (int count; (count = await from.ReadAsync(chunk, silence.Token)) > 0;)
            {
                length += count;
                if (length > most) throw new InvalidDataException("the server sends more than it should");
                into.Write(chunk, 0, count);
                progress?.Report((float)length / most);
                silence.CancelAfter(s_patience);
            }
        }
        catch (OperationCanceledException) { throw new TimeoutException("the server is silent"); }
    }

    static bool IsWhole(AssetBundleInfo? info) =>
        info is { AssetBundleName: not null, Needs: not null, Hash.Length: HashDigits } && info.Hash.All(char.IsAsciiHexDigitLower);

    public static string HashOf(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data))[..HashDigits];
}
