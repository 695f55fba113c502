namespace Quorvik.Assets;

/// <summary>Brings one bundle here and opens it.</summary>
abstract class AssetBundleDownloadOperation(AssetBundleInfo info) : AssetBundleLoadOperation, IProgress<float>
{
    const int MAX_CONCURRENT_DOWNLOAD_COUNT = 3;

    static readonly SemaphoreSlim s_slots = new(MAX_CONCURRENT_DOWNLOAD_COUNT);

    float m_progress;

    public AssetBundleInfo Info => info;
    public string? Error { get; private set; }
    public Bundle? AssetBundle { get; private set; }
    /// <summary>Told once, at the end.</summary>
    public Action<AssetBundleDownloadOperation>? Callback { get; set; }
    /// <summary>Only brings the file here, as long as nobody needs more.</summary>
    public bool IsPrefetch { get; set; }

    protected override float RunningProgress => m_progress;

    public void Report(float value) => m_progress = value;

    protected override async Task BeginAsync()
    {
        try { AssetBundle = await Fetch(); }
        catch (Exception error) { Error = error.Message; }
        Callback?.Invoke(this);
    }

    /// <summary>Null only for a prefetch.</summary>
    protected abstract Task<Bundle?> Fetch();

    /// <summary>Only three at a time fetch or read whole files; opening one that lies here costs next to nothing.</summary>
    protected static async Task<T> InSlot<T>(Func<Task<T>> work)
    {
        await s_slots.WaitAsync();
        try { return await Task.Run(work); }
        finally { s_slots.Release(); }
    }

    protected async Task<Bundle> Open(string path) => Checked(await Bundle.Open(path));

    protected Bundle Checked(Bundle? bundle)
    {
        if (bundle == null) throw new InvalidDataException("the file cannot be opened");
        if (bundle.Hash == info.Hash && bundle.Name == info.AssetBundleName) return bundle;
        bundle.Close();
        throw new InvalidDataException("the file holds something else");
    }
}
