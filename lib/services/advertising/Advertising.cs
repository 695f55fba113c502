using Quorvik.Core;
using Quorvik.Core.Logging;

namespace Quorvik.Advertising;

/// <summary>
/// The game's access to advertisements. Asks all providers in their order. What is known about the player before the first session
/// (consent, age, id) is stored and passed on when that session starts.
/// </summary>
public sealed partial class Advertising : Singleton<Advertising>
{
    static bool s_isInitialised;
    static bool? s_userConsentedToPersonalisedAds, s_userSetDoNotSell, s_isChild;
    static string? s_userId;

    public delegate void RewardedVideoRewardedDelegate(string? placementId, string rewardId, int rewardAmount);

    public static event Action? InterstitialReady;
    public static event Action<bool>? VideoReady;
    public static event RewardedVideoRewardedDelegate? RewardedVideoRewarded;
    public static event Action? OfferwallOpened;
    public static event Action? OfferwallClosed;
    /// <summary>Raised with the number of new credits and the new total.</summary>
    public static event Action<int, int>? OfferwallAdCredited;
    public static event Action? OfferwallContentReady;
    /// <summary>Raised with the claim's id and whether the credits were taken.</summary>
    public static event Action<string, bool>? OfferCreditsSpent;
    public static event Action<ImpressionData>? ImpressionDataRecorded;

    /// <summary>The providers in the order in which they are asked.</summary>
    public IReadOnlyList<AdvertisingProvider> Providers { get; init; } = [];

    static IReadOnlyList<AdvertisingProvider> All => Instance.Providers;

    public static void StartSession()
    {
        if (!s_isInitialised)
        {
            Log.Info(LogID.ADVERTISING, "First StartSession - Initialising");
            s_isInitialised = true;
            if (s_userId != null) SetUserId(s_userId);
            bool isAsked = s_userConsentedToPersonalisedAds != null || s_userSetDoNotSell != null || s_isChild != null;
            Log.Info(LogID.ADVERTISING, isAsked ? "Applying consent settings." : "No consent settings to apply.");
            if (s_userConsentedToPersonalisedAds is { } consented) SetConsentedToPersonalisedAds(consented);
            if (s_userSetDoNotSell is { } doNotSell) SetDoNotSell(doNotSell);
            if (s_isChild is { } isChild) SetChildStatus(isChild);
        }
        foreach (var provider in All) provider.StartSession();
    }

    public static void EndSession()
    {
        foreach (var provider in All) provider.EndSession();
    }

    public static void SetUserId(string userId)
    {
        s_userId = userId;
        if (!CanApply("UserId")) return;
        foreach (var provider in All) provider.SetUserId(userId);
    }

    public static void SetConsentedToPersonalisedAds(bool consented)
    {
        s_userConsentedToPersonalisedAds = consented;
        if (!CanApply("Consent setting")) return;
        foreach (var provider in All) provider.SetConsentedToPersonalisedAds(consented);
    }

    public static void SetDoNotSell(bool doNotSell)
    {
        s_userSetDoNotSell = doNotSell;
        if (!CanApply("Consent setting")) return;
        foreach (var provider in All) provider.SetDoNotSell(doNotSell);
    }

    public static void SetChildStatus(bool isChild)
    {
        s_isChild = isChild;
        if (!CanApply("Child setting")) return;
        foreach (var provider in All) provider.SetChildStatus(isChild);
    }

    /// <summary>Returns null if there is no provider of this type.</summary>
    public static T? GetProvider<T>() where T : AdvertisingProvider => All.OfType<T>().FirstOrDefault();

    protected override void OnCreate()
    {
        base.OnCreate();
        Log.Info(LogID.ADVERTISING, "Platform is {0}, num providers = {1}, providers = [{2}]", PlatformUtility.GetActivePlatform(),
            Providers.Count, string.Join(", ", Providers.Select(provider => provider.GetType().Name)));
        Application.ApplicationPaused += OnApplicationPaused;
        foreach (var provider in Providers)
        {
            Listen(provider);
            provider.Initialise();
        }
    }

    protected override void OnDestroy()
    {
        Application.ApplicationPaused -= OnApplicationPaused;
        foreach (var provider in Providers) StopListening(provider);
        base.OnDestroy();
    }

    static void OnApplicationPaused(bool paused)
    {
        if (!s_isInitialised) return;
        if (paused) EndSession();
        else StartSession();
    }

    static bool CanApply(string what)
    {
        bool canApply = Exists && s_isInitialised;
        Log.Info(LogID.ADVERTISING, canApply ? "{0}: applying now." : "{0} received. It will be applied in StartSession.", what);
        return canApply;
    }

    static void Listen(AdvertisingProvider provider)
    {
        provider.InterstitialReady += OnInterstitialReady;
        provider.VideoReady += OnVideoReady;
        provider.RewardedVideoRewarded += OnRewardedVideoRewarded;
        provider.OfferwallOpened += OnOfferwallOpened;
        provider.OfferwallClosed += OnOfferwallClosed;
        provider.OfferwallAdCredited += OnOfferwallAdCredited;
        provider.OfferwallContentReady += OnOfferwallContentReady;
        provider.OfferCreditsSpent += OnOfferCreditsSpent;
        provider.ImpressionDataRecorded += OnImpressionDataRecorded;
    }

    static void StopListening(AdvertisingProvider provider)
    {
        provider.InterstitialReady -= OnInterstitialReady;
        provider.VideoReady -= OnVideoReady;
        provider.RewardedVideoRewarded -= OnRewardedVideoRewarded;
        provider.OfferwallOpened -= OnOfferwallOpened;
        provider.OfferwallClosed -= OnOfferwallClosed;
        provider.OfferwallAdCredited -= OnOfferwallAdCredited;
        provider.OfferwallContentReady -= OnOfferwallContentReady;
        provider.OfferCreditsSpent -= OnOfferCreditsSpent;
        provider.ImpressionDataRecorded -= OnImpressionDataRecorded;
    }

    static void OnInterstitialReady() => InterstitialReady?.Invoke();
    static void OnVideoReady(bool isReady) => VideoReady?.Invoke(isReady);
    static void OnOfferwallOpened() => OfferwallOpened?.Invoke();
    static void OnOfferwallClosed() => OfferwallClosed?.Invoke();
    static void OnOfferwallAdCredited(int credits, int total) => OfferwallAdCredited?.Invoke(credits, total);
    static void OnOfferwallContentReady() => OfferwallContentReady?.Invoke();
    static void OnOfferCreditsSpent(string claimId, bool isTaken) => OfferCreditsSpent?.Invoke(claimId, isTaken);
    static void OnImpressionDataRecorded(ImpressionData impression) => ImpressionDataRecorded?.Invoke(impression);

    static void OnRewardedVideoRewarded(string? placementId, string rewardId, int amount)
    {
        Log.Info(LogID.ADVERTISING, "Advertising: Reward Generated - Placement {0}, Reward {1}, Count {2}", placementId, rewardId, amount);
        RewardedVideoRewarded?.Invoke(placementId, rewardId, amount);
    }

    [AtStart]
    static void Reset()
    {
        s_isInitialised = false;
        (s_userConsentedToPersonalisedAds, s_userSetDoNotSell, s_isChild, s_userId) = (null, null, null, null);
        InterstitialReady = OfferwallOpened = OfferwallClosed = OfferwallContentReady = null;
        VideoReady = null;
        RewardedVideoRewarded = null;
        OfferwallAdCredited = null;
        OfferCreditsSpent = null;
        ImpressionDataRecorded = null;
    }
}
