namespace Quorvik.Advertising;

/// <summary>
/// Base class for the connection to one advertising service. For what a service doesn't support, the methods return false, null or
/// NotSupported, and the next provider is asked.
/// </summary>
public abstract class AdvertisingProvider
{
    public event Action? InterstitialReady;
    public event Action<bool>? VideoReady;
    /// <summary>Raised with the placement, the name of the reward and the amount.</summary>
    public event Action<string?, string, int>? RewardedVideoRewarded;
    public event Action? OfferwallOpened;
    public event Action? OfferwallClosed;
    /// <summary>Raised with the number of new credits and the new total.</summary>
    public event Action<int, int>? OfferwallAdCredited;
    public event Action? OfferwallContentReady;
    /// <summary>Raised with the claim's id and whether the credits were taken.</summary>
    public event Action<string, bool>? OfferCreditsSpent;
    public event Action<ImpressionData>? ImpressionDataRecorded;

    public virtual bool ValidOnCurrentPlatform => true;

    /// <summary>Called once, before all other methods.</summary>
    public virtual void Initialise() { }
    /// <summary>Called at the start and each time the player returns to the game.</summary>
    public abstract void StartSession();
    public abstract void EndSession();
    public abstract string GetVersion();
    public abstract bool IsAdUnitEnabled(AdUnit adUnit);

    public virtual Banner? LoadBanner(Banner.AdPosition position, Banner.AdSize size, string? placementId) => null;
    public virtual Banner? GetExistingBanner() => null;

    public virtual CacheAdResponse CacheInterstitial(string? placementId) => CacheAdResponse.NotSupported;
    public virtual bool IsInterstitialReady(string? placementId) => false;
    public virtual Interstitial? GetInterstitial(string? placementId) => null;

    public virtual bool CanRequestVideos() => false;
    public virtual CacheAdResponse CacheVideo(string? placementId) => CacheAdResponse.NotSupported;
    public virtual bool IsVideoAvailable(string? placementId) => false;
    public virtual Video? GetVideo(string? placementId) => null;

    /// <summary>Returns the first offerwall if no placement is given.</summary>
    public virtual Offerwall? GetOfferwall(string? placementId) => null;
    public virtual bool IsOfferwallAvailable(string? placementId) => false;
    public bool ShowOfferwall(string? placementId) => GetOfferwall(placementId)?.Show() ?? false;
    public void LoadOfferCredits(string? placementId) => GetOfferwall(placementId)?.LoadCredits();
    public void SpendOfferCredits(int amount, string? placementId, string claimId) =>
        GetOfferwall(placementId)?.SpendCredits(amount, claimId);

    public abstract void SetUserId(string userId);
    public abstract void SetConsentedToPersonalisedAds(bool consented);
    public abstract void SetDoNotSell(bool doNotSell);
    public abstract void SetChildStatus(bool isChild);

    /// <summary>Opens a page for testing each kind of advertisement. Returns false if the provider has none.</summary>
    public virtual bool LaunchTestSuite() => false;

    protected void RaiseInterstitialReady() => InterstitialReady?.Invoke();
    protected void RaiseVideoReady(bool isReady) => VideoReady?.Invoke(isReady);
    protected void RaiseRewarded(string? placementId, string rewardId, int amount) =>
        RewardedVideoRewarded?.Invoke(placementId, rewardId, amount);
    protected void RaiseOfferwallOpened() => OfferwallOpened?.Invoke();
    protected void RaiseOfferwallClosed() => OfferwallClosed?.Invoke();
    protected void RaiseCredited(int credits, int total) => OfferwallAdCredited?.Invoke(credits, total);
    protected void RaiseContentReady() => OfferwallContentReady?.Invoke();
    protected void RaiseSpent(string claimId, bool isTaken) => OfferCreditsSpent?.Invoke(claimId, isTaken);
    protected void RaiseImpression(ImpressionData impression) => ImpressionDataRecorded?.Invoke(impression);
}
