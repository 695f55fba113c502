namespace Quorvik.Assets;

/// <summary>Opens one bundle; one from a server is fetched first.</summary>
sealed class AssetBundleDownloadOperation(AssetBundleInfo info, RemoteBundles? remote, Action<AssetBundleDownloadOperation> completed)
    : AssetBundleLoadOperation, IProgress<float>
{
    float m_fetched;

    public AssetBundleInfo Info => info;
    public string? Error { get; private set; }
    public Bundle? AssetBundle { get; private set; }

    /// <summary>Only fetches the file, as long as nobody needs more.</summary>
    public bool IsPrefetch { get; set; }

    protected override float RunningProgress => m_fetched;

    void IProgress<float>.Report(float value) => m_fetched = value;

    protected override async Task BeginAsync()
    {
        try
        {
            string path = info.LocalPath ?? await Task.Run(() => remote!.Fetch(info, this));
            if (!IsPrefetch) await Open(path);
        }
        catch (Exception error) { Error = error.Message; }
        completed(this);
    }

    async Task Open(string path)
    {
        AssetBundle = await Bundle.Open(path) ?? throw new InvalidDataException("the file cannot be opened");
        if (AssetBundle.Hash == info.Hash && AssetBundle.Name == info.AssetBundleName) return;
        AssetBundle.Close();
        AssetBundle = null;
        throw new InvalidDataException("the file holds something else");
    }
}
