using System.Security.Cryptography;
using System.Text.Json;

namespace Quorvik.Assets;

/// <summary>
/// Fetches bundles from a server. Only over https, and nothing is used before its hash was checked;
/// files are kept under their hash, so no name from outside ever becomes a path.
/// </summary>
/// <param name="urlFormat">{0} is the platform, {1} the hash, {2} the bundle's name.</param>
/// <param name="folder">Keeps what was fetched.</param>
sealed class RemoteBundles(string urlFormat, string folder, HttpMessageHandler? handler = null)
{
    const int MAX_CONCURRENT_DOWNLOAD_COUNT = 3, HashDigits = 32, LargestList = 4 << 20, ChunkSize = 1 << 16;
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    readonly SemaphoreSlim m_slots = new(MAX_CONCURRENT_DOWNLOAD_COUNT);
    readonly HttpClient m_client = new(handler ?? new SocketsHttpHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Reads the list of bundles and forgets kept files that it no longer names.</summary>
    public async Task<IReadOnlyList<AssetBundleInfo>> ReadList(ManagerDefinition definition)
    {
        var data = new MemoryStream();
        await Download(definition.URL!, data, LargestList, null);
        if (HashOf(data.ToArray()) != definition.Hash?.ToLowerInvariant())
            throw new InvalidDataException("the list of bundles has another hash");
        var list = JsonSerializer.Deserialize<AssetBundleInfo[]>(data.ToArray()) ?? [];
        foreach (var info in list)
            if (!IsWhole(info)) throw new InvalidDataException("the list of bundles is damaged");
        ForgetAllBut(list);
        return list;
    }

    public bool Has(AssetBundleInfo info) => File.Exists(PathOf(info));

    /// <summary>Gives the path of the file, fetched if need be.</summary>
    public async Task<string> Fetch(AssetBundleInfo info, IProgress<float> progress)
    {
        string path = PathOf(info), unfinished = path + ".new";
        if (File.Exists(path)) return path;
        Directory.CreateDirectory(folder);
        await m_slots.WaitAsync();
        try
        {
            await using (var file = File.Create(unfinished)) await Download(UrlOf(info), file, info.Size, progress);
            if (Bundle.HashOf(unfinished) != info.Hash) throw new InvalidDataException("the file has another hash");
            File.Move(unfinished, path, overwrite: true);
            return path;
        }
        finally
        {
            m_slots.Release();
            File.Delete(unfinished);
        }
    }

    string PathOf(AssetBundleInfo info) => Path.Combine(folder, info.Hash + ".bundle");

    string UrlOf(AssetBundleInfo info) => urlFormat.Replace("{0}", AssetBundleUtils.GetPlatformName()).Replace("{1}", info.Hash)
        .Replace("{2}", Uri.EscapeDataString(info.AssetBundleName));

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

    void ForgetAllBut(AssetBundleInfo[] list)
    {
        if (!Directory.Exists(folder)) return;
        var kept = list.Select(PathOf).ToHashSet();
        foreach (string path in Directory.GetFiles(folder))
            if (!kept.Contains(path)) File.Delete(path);
    }

    static bool IsWhole(AssetBundleInfo? info) =>
        info is { AssetBundleName: not null, Needs: not null, Hash.Length: HashDigits } && info.Hash.All(char.IsAsciiHexDigitLower);

    static string HashOf(ReadOnlySpan<byte> data) => Convert.ToHexStringLower(SHA256.HashData(data))[..HashDigits];
}
