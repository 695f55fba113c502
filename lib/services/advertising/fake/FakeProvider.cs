namespace Quorvik.Advertising.Fake;

/// <summary>Simulates all kinds of advertisements without a service. The tester chooses how a video ends.</summary>
public sealed class FakeProvider : AdvertisingProvider
{
    public AdUnit EnabledAdUnit { get; init; } = AdUnit.Interstitial | AdUnit.RewardedVideo | AdUnit.OfferWall | AdUnit.Banner;
    /// <summary>In seconds; the upper bound is exclusive.</summary>
    public (int Min, int Max) FakeInterstitialDuration { get; init; } = (5, 10);
    public (int Min, int Max) FakeVideoDuration { get; init; } = (20, 30);
    /// <summary>The texts that banners show; at least one.</summary>
    public IReadOnlyList<string> BannerTexts { get; init; } = ["..."];

    public override bool ValidOnCurrentPlatform => false;
    public override string GetVersion() => "1.0";
    public override void StartSession() { }
    public override void EndSession() { }
    public override void SetUserId(string userId) { }
    public override void SetConsentedToPersonalisedAds(bool consented) { }
    public override void SetDoNotSell(bool doNotSell) { }
    public override void SetChildStatus(bool isChild) { }

    public override bool IsAdUnitEnabled(AdUnit adUnit) => (EnabledAdUnit & adUnit) == adUnit;

    public override Banner? LoadBanner(Banner.AdPosition position, Banner.AdSize size, string? placementId) =>
        IsAdUnitEnabled(AdUnit.Banner) ? FakeBanner.New(position, size, BannerTexts) : null;
    public override Banner? GetExistingBanner() => FakeBanner.Get();

    public override CacheAdResponse CacheInterstitial(string? placementId) => Cached(AdUnit.Interstitial);
    public override bool IsInterstitialReady(string? placementId) => IsAdUnitEnabled(AdUnit.Interstitial);
    public override Interstitial? GetInterstitial(string? placementId) =>
        IsAdUnitEnabled(AdUnit.Interstitial) ? FakeInterstitial.Get(placementId ?? "", FakeInterstitialDuration) : null;

    public override bool CanRequestVideos() => IsAdUnitEnabled(AdUnit.RewardedVideo);
    public override CacheAdResponse CacheVideo(string? placementId) => Cached(AdUnit.RewardedVideo);
    public override bool IsVideoAvailable(string? placementId) => IsAdUnitEnabled(AdUnit.RewardedVideo);
    public override Video? GetVideo(string? placementId) =>
        IsAdUnitEnabled(AdUnit.RewardedVideo) ? FakeVideo.Get(placementId ?? "", FakeVideoDuration) : null;

    public override bool IsOfferwallAvailable(string? placementId) => IsAdUnitEnabled(AdUnit.OfferWall);

    public override Offerwall? GetOfferwall(string? placementId)
    {
        if (!IsAdUnitEnabled(AdUnit.OfferWall)) return null;
        return FakeOfferwall.Get(placementId, new()
        {
            OfferwallOpened = RaiseOfferwallOpened, OfferwallClosed = RaiseOfferwallClosed, CreditsLoaded = RaiseCredited,
            CreditsSpent = RaiseSpent,
        });
    }

    CacheAdResponse Cached(AdUnit adUnit) => IsAdUnitEnabled(adUnit) ? CacheAdResponse.AdAlreadyCached : CacheAdResponse.NotSupported;
}
