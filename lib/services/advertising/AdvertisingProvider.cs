namespace Quorvik.Advertising;

/// <summary>Speaks to one service. What it doesn't have it answers with false, null or NotSupported, and the next one is asked.</summary>
public abstract class AdvertisingProvider
{
    public event Action? InterstitialReady;
    public event Action<bool>? VideoReady;
    /// <summary>The placement, the name of the reward, and how much.</summary>
    public event Action<string?, string, int>? RewardedVideoRewarded;
    public event Action? OfferwallOpened;
    public event Action? OfferwallClosed;
    /// <summary>How many credits came in, and how many there are now.</summary>
    public event Action<int, int>? OfferwallAdCredited;
    public event Action? OfferwallContentReady;
    /// <summary>The claim, and whether the credits were taken for it.</summary>
    public event Action<string, bool>? OfferCreditsSpent;
    public event Action<ImpressionData>? ImpressionDataRecorded;

    public virtual bool ValidOnCurrentPlatform => true;

    /// <summary>Once, before everything else.</summary>
    public virtual void Initialise() { }
    /// <summary>At the start, and whenever the player is back.</summary>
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

    /// <summary>Without a placement, the first one.</summary>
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

    /// <summary>Opens a page on which each kind can be tried; false when there is none.</summary>
    public virtual bool LaunchTestSuite() => false;

    protected void TellInterstitialReady() => InterstitialReady?.Invoke();
    protected void TellVideoReady(bool isReady) => VideoReady?.Invoke(isReady);
    protected void TellRewarded(string? placementId, string rewardId, int amount) =>
        RewardedVideoRewarded?.Invoke(placementId, rewardId, amount);
    protected void TellOfferwallOpened() => OfferwallOpened?.Invoke();
    protected void TellOfferwallClosed() => OfferwallClosed?.Invoke();
    protected void TellCredited(int credits, int total) => OfferwallAdCredited?.Invoke(credits, total);
    protected void TellContentReady() => OfferwallContentReady?.Invoke();
    protected void TellSpent(string claimId, bool isTaken) => OfferCreditsSpent?.Invoke(claimId, isTaken);
    protected void TellImpression(ImpressionData impression) => ImpressionDataRecorded?.Invoke(impression);
}
