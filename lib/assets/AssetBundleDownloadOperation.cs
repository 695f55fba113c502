namespace Quorvik.Assets;

/// <summary>Fetches one bundle and opens it. Subclasses differ in where the file comes from.</summary>
abstract class AssetBundleDownloadOperation(AssetBundleInfo info, string url) : AssetBundleLoadOperation, IProgress<float>
{
    float m_progress;

    public AssetBundleInfo Info => info;
    /// <summary>The path or address of the file.</summary>
    public string URL => url;
    public string? Error { get; private set; }
    public Bundle? AssetBundle { get; private set; }
    /// <summary>Called once when the operation has ended.</summary>
    public Action<AssetBundleDownloadOperation>? Callback { get; set; }
    /// <summary>If true, the file is only fetched and not opened. Set to false when the bundle is requested in the meantime.</summary>
    public bool IsPrefetch { get; set; }

    protected override float RunningProgress => m_progress;

    public void Report(float value) => m_progress = value;

    protected override async Task BeginAsync()
    {
        try { AssetBundle = await Fetch(); }
        catch (Exception error) { Error = error.Message; }
        Callback?.Invoke(this);
    }

    /// <summary>Returns null only for a prefetch.</summary>
    protected abstract Task<Bundle?> Fetch();

    protected async Task<Bundle> Open(string path) => Checked(await Bundle.Open(path));

    protected Bundle Checked(Bundle? bundle)
    {
        if (bundle == null) throw new InvalidDataException("the file cannot be opened");
        if (bundle.Hash == info.Hash && bundle.Name == info.AssetBundleName) return bundle;
        bundle.Close();
        throw new InvalidDataException("the file holds something else");
    }
}
