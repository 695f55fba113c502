namespace Quorvik.StandIns;

/// <summary>
/// A network that provides videos, full-screen advertisements and banners. Results are reported by events on the main thread.
/// </summary>
public interface IAdNetwork
{
    /// <summary>Raised with whether the network checks the quality of its advertisements.</summary>
    event Action<bool>? Initialised;
    event Action<AdError>? InitialisationFailed;
    /// <summary>Raised when an advertisement of any format was seen.</summary>
    event Action<AdImpression>? ImpressionReported;

    string Name { get; }
    string Version { get; }
    bool HasAdapterDebug { get; set; }
    /// <summary>Whether the network offers a debugger for its advertisements.</summary>
    bool HasCreativeDebugger { get; set; }
    /// <summary>Setting it to true also pauses the advertisement that is being shown.</summary>
    bool IsGamePaused { get; set; }
    bool? HasConsent { get; set; }
    string? DynamicUserId { get; set; }

    void SetMetaData(string key, string value);
    void Initialise(string appKey, string? userId);
    /// <summary>Whether the player has reached the limit for this placement.</summary>
    bool IsPlacementCapped(string? placement);
    IRewardedAd MakeRewarded(string adUnitId);
    IFullScreenAd MakeInterstitial(string adUnitId);
    IBannerAd MakeBanner(string adUnitId, BannerOptions options);
    /// <summary>Opens a page for testing all formats.</summary>
    void LaunchTestSuite();
}

/// <summary>A full-screen advertisement. It is loaded, shown once, and has to be loaded again.</summary>
public interface IFullScreenAd
{
    event Action<AdInfo>? Loaded;
    event Action<AdError>? LoadFailed;
    event Action<AdInfo>? Displayed;
    event Action<AdInfo, AdError>? DisplayFailed;
    event Action<AdInfo>? Clicked;
    event Action<AdInfo>? Closed;
    event Action<AdInfo>? InfoChanged;

    bool IsReady { get; }
    void Load();
    void Show(string? placement);
}

/// <summary>Gives a reward if it is watched to the end.</summary>
public interface IRewardedAd : IFullScreenAd
{
    event Action<AdInfo, AdReward>? Rewarded;
    /// <summary>Raised when it is closed before its end. Not every network reports this.</summary>
    event Action<AdInfo>? Skipped;
}

/// <summary>A strip at the edge of the screen, which is shown as soon as it is loaded.</summary>
public interface IBannerAd
{
    event Action<AdInfo>? Loaded;
    event Action<AdError>? LoadFailed;
    event Action<AdInfo>? Clicked;
    event Action<AdInfo>? Displayed;
    event Action<AdInfo, AdError>? DisplayFailed;
    event Action<AdInfo>? Expanded;
    event Action<AdInfo>? Collapsed;
    event Action<AdInfo>? LeftApplication;

    void Load();
    void Show();
    void Hide();
}
