namespace Quorvik.Assets;

/// <summary>Reads a whole file that lies here, and opens it in memory.</summary>
sealed class AssetBundleDownloadOperationLocalMemory(AssetBundleInfo info, string path) : AssetBundleDownloadOperation(info)
{
    const int ChunkSize = 1 << 20;
    const float ShareOfReading = 0.8f;

    static CancellationTokenSource s_end = new();

    protected override async Task<Bundle?> Fetch() =>
        IsPrefetch ? null : Checked(await Bundle.Open(path, await InSlot(() => Read(s_end.Token))));

    async Task<byte[]> Read(CancellationToken stop)
    {
        await using var file = File.OpenRead(path);
        var data = new byte[file.Length];
        for (int length = 0; length < data.Length;)
        {
            int count = await file.ReadAsync(data.AsMemory(length, Math.Min(ChunkSize, data.Length - length)), stop);
            if (count == 0) throw new EndOfStreamException("the file ends too early");
            length += count;
            Report(ShareOfReading * length / data.Length);
        }
        return data;
    }

    /// <summary>Nobody waits for what the last application was reading.</summary>
    [AtStart]
    static void Reset()
    {
        s_end.Cancel();
        s_end = new();
    }
}
