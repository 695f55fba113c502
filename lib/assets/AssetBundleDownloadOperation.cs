namespace Quorvik.Assets;

/// <summary>Brings one bundle here and opens it.</summary>
abstract class AssetBundleDownloadOperation(AssetBundleInfo info, string url) : AssetBundleLoadOperation, IProgress<float>
{
    float m_progress;

    public AssetBundleInfo Info => info;
    /// <summary>The file or the address it comes from.</summary>
    public string URL => url;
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

    protected async Task<Bundle> Open(string path) => Checked(await Bundle.Open(path));

    protected Bundle Checked(Bundle? bundle)
    {
        if (bundle == null) throw new InvalidDataException("the file cannot be opened");
        if (bundle.Hash == info.Hash && bundle.Name == info.AssetBundleName) return bundle;
        bundle.Close();
        throw new InvalidDataException("the file holds something else");
    }
}
