namespace Quorvik.Assets;

/// <summary>Reads a whole file that lies here, and opens it in memory.</summary>
sealed class AssetBundleDownloadOperationLocaMemory(AssetBundleInfo info, string url) : AssetBundleDownloadOperation(info, url)
{
    const int ChunkSize = 1 << 20;
    const float ShareOfReading = 0.8f;

    readonly CancellationTokenSource m_killSwitch = new();
    Task<byte[]>? m_reading;

    public override Task TerminateThread()
    {
        m_killSwitch.Cancel();
        return m_reading ?? Task.CompletedTask;
    }

    protected override async Task<Bundle?> Fetch()
    {
        if (IsPrefetch) return null;
        var loader = AssetBundleLoader.Instance;
        loader.AddThreadedPendingLoadOperation(this);
        try { return Checked(await Bundle.Open(URL, await loader.InSlot(() => m_reading = Task.Run(Read, m_killSwitch.Token)))); }
        finally { loader.RemoveThreadedPendingLoadOperation(this); }
    }

    async Task<byte[]> Read()
    {
        await using var file = File.OpenRead(URL);
        var data = new byte[file.Length];
        for (int length = 0; length < data.Length;)
        {
            int count = await file.ReadAsync(data.AsMemory(length, Math.Min(ChunkSize, data.Length - length)), m_killSwitch.Token);
            if (count == 0) throw new EndOfStreamException("the file ends too early");
            length += count;
            Report(ShareOfReading * length / data.Length);
        }
        return data;
    }
}
