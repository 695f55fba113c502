namespace Quorvik.Assets;

/// <summary>Reads a whole file that lies here, and opens it in memory.</summary>
sealed class AssetBundleDownloadOperationLocaMemory(AssetBundleInfo info, string url) : AssetBundleDownloadOperation(info, url)
{
    const float ShareOfReading = 0.8f;

    ThreadedFileLoadParam? m_threadedFileLoadParam;

    protected override float RunningProgress => ShareOfReading * (m_threadedFileLoadParam?.Progress ?? 0);

    public override WaitHandle? TerminateThread()
    {
        m_threadedFileLoadParam?.Kill();
        return m_threadedFileLoadParam?.KillSwitchWaitHandle;
    }

    protected override async Task<Bundle?> Fetch()
    {
        if (IsPrefetch) return null;
        var loader = AssetBundleLoader.Instance;
        loader.AddThreadedPendingLoadOperation(this);
        try { return Checked(await Bundle.Open(URL, await loader.InSlot(() => Task.Run((m_threadedFileLoadParam = new(URL)).Read)))); }
        finally { loader.RemoveThreadedPendingLoadOperation(this); }
    }
}
