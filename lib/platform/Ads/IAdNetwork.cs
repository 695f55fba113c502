namespace Quorvik.Platform;

/// <summary>Brings the videos, full pages and banners of many advertisers. Answers come as events, on the main thread.</summary>
public interface IAdNetwork
{
    /// <summary>Given whether the network watches over the quality of what it shows.</summary>
    event Action<bool>? Initialised;
    event Action<AdError>? InitialisationFailed;
    /// <summary>Something was seen, of any format.</summary>
    event Action<AdImpression>? ImpressionReported;

    string Name { get; }
    string Version { get; }
    bool HasAdapterDebug { get; set; }
    /// <summary>A setting of one of the advertisers: a view into what he shows.</summary>
    bool HasCreativeDebugger { get; set; }
    /// <summary>What is being shown waits as well.</summary>
    bool IsGamePaused { get; set; }
    bool? HasConsent { get; set; }
    string? DynamicUserId { get; set; }

    void SetMetaData(string key, string value);
    void Initialise(string appKey, string? userId);
    /// <summary>Of this placement the player has seen enough for now.</summary>
    bool IsPlacementCapped(string? placement);
    IRewardedAd MakeRewarded(string adUnitId);
    IFullScreenAd MakeInterstitial(string adUnitId);
    IBannerAd MakeBanner(string adUnitId, BannerOptions options);
    /// <summary>Opens a page on which each kind can be tried.</summary>
    void LaunchTestSuite();
}

/// <summary>Fills the screen; it is loaded, shown once, and loaded again.</summary>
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

/// <summary>Watched to its end, it earns something.</summary>
public interface IRewardedAd : IFullScreenAd
{
    event Action<AdInfo, AdReward>? Rewarded;
    /// <summary>Closed before its end. Not every network tells.</summary>
    event Action<AdInfo>? Skipped;
}

/// <summary>A strip at the edge of the screen; it shows as soon as it is loaded.</summary>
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
