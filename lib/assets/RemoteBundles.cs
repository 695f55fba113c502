using System.Globalization;

namespace Quorvik.Assets;

/// <summary>
/// Downloads bundles from a server, only over https. Files are used only after their hash was verified, and stored under the hash instead
/// of a name from the server.
/// </summary>
/// <param name="urlFormat">{0} is the platform, {1} the hash, {2} the name of the bundle, {3} its CRC.</param>
/// <param name="folder">The folder for downloaded files.</param>
sealed class RemoteBundles(string urlFormat, string folder, HttpMessageHandler? handler = null)
{
    const int HashDigits = 32, ChunkSize = 1 << 16;
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(30);

    readonly HttpClient m_client = new(handler ?? new SocketsHttpHandler()) { Timeout = Timeout.InfiniteTimeSpan };

    /// <summary>Validates an entry of a server's list. The name is used in file paths, so it must not contain a folder.</summary>
    public static bool IsWhole(AssetBundleInfo? info) =>
        info is { AssetBundleName: not null, Needs: not null, Hash.Length: HashDigits } && info.Hash.All(char.IsAsciiHexDigitLower)
        && info.AssetBundleName == Path.GetFileName(info.AssetBundleName) && info.Needs.All(static need => need != null);

    /// <summary>Deletes all downloaded files except these.</summary>
    public void KeepOnly(AssetBundleInfo[] infos)
    {
        string[] kept = [.. infos.Select(PathOf)];
        foreach (string path in Directory.GetFiles(folder))
            if (!kept.Contains(path)) Delete(path);
    }

    public bool Has(AssetBundleInfo info) => File.Exists(PathOf(info));

    public string GetRemoteAssetBundleURL(AssetBundleInfo info) => urlFormat
        .Replace("{0}", AssetBundleUtils.GetPlatformName()).Replace("{1}", info.Hash)
        .Replace("{2}", Uri.EscapeDataString(info.AssetBundleName)).Replace("{3}", info.CRC.ToString(CultureInfo.InvariantCulture));

    /// <summary>Returns the path of the file, and downloads it if necessary.</summary>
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

    /// <summary>Deletes the file, so that the next request downloads it again.</summary>
    public void Forget(AssetBundleInfo info) => Delete(PathOf(info));

    /// <summary>A file that can't be deleted only takes up space, so errors are ignored.</summary>
    static void Delete(string path)
    {
        try { File.Delete(path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    string PathOf(AssetBundleInfo info) => Path.Combine(folder, info.Hash + ".bundle");

    async Task Download(string url, Stream into, long most, IProgress<float> progress)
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
                progress.Report((float)length / most);
                silence.CancelAfter(s_patience);
            }
        }
        catch (OperationCanceledException) { throw new TimeoutException("the server is silent"); }
    }
}
