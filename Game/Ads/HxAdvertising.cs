using System.Globalization;
using Quorvik.Advertising;
using Quorvik.Core;

/// <summary>
/// The game's way to videos and to the offerwall: keeps a video ready, plays it when the player has asked for one, and makes amber of the
/// credits that she has earned.
/// </summary>
sealed partial class HxAdvertising : SceneSingleton<HxAdvertising>, ISingletonInitialiser
{
    /// <summary>The placement that tells whether there is a video at all.</summary>
    public const string DEFAULT_PLACEMENT_ID = "DefaultRewardedVideo";

    static bool s_hasSeenOfferwallThisSession;

    public event Action? OfferwallOpened;
    public event Action? OfferwallClosed;
    /// <summary>How many credits came in, and how many there are now.</summary>
    public event Action<int, int>? OfferwallAdCredited;

    static bool IsOfferwallSwitchedOn => BalancingSettings.Instance.AdvertisingSettings.OfferwallEnabled;

    public Task<bool> Initialise()
    {
        AutoCacheVideoAsync(DEFAULT_PLACEMENT_ID).Forget();
        StopListening();
        Advertising.ImpressionDataRecorded += OnImpressionDataRecorded;
        Advertising.OfferwallOpened += OnOfferwallOpened;
        Advertising.OfferwallClosed += OnOfferwallClosed;
        Advertising.OfferwallAdCredited += OnOfferwallAdCredited;
        MainHubScreen.OnMainHubEnter += SettleOpenClaim;
        return Task.FromResult(true);
    }

    public static void SetVelqorId(long velqorId) => Advertising.SetUserId(velqorId.ToString(CultureInfo.InvariantCulture));
    public static void SetChildStatus(bool isChild) => Advertising.SetChildStatus(isChild);
    public static void StartSession() => Advertising.StartSession();

    /// <summary>It can be opened now.</summary>
    public bool IsOfferwallAvailable(string? placementId) =>
        IsOfferwallSwitchedOn && Advertising.IsAdUnitEnabled(AdUnit.OfferWall) && Advertising.IsOfferwallAvailable(placementId);

    /// <summary>This player may be told of it; children aren't.</summary>
    public bool ShouldShowOfferwall() => IsOfferwallAvailable(null) && !HxConsentManager.Instance.IsAgeRestrictedUser;

    /// <summary>The loading screen opens it, and collects what was earned there.</summary>
    public void ShowOfferwall(string? placementId)
    {
        if (IsOfferwallAvailable(placementId))
            HxFlowManager.Instance.Trigger("Offerwall", true, HxFlowManager.OFFERWALL_LOADING_SCREEN);
    }

    /// <summary>Since the game was started.</summary>
    public bool HasSeenOfferwallThisSession => s_hasSeenOfferwallThisSession;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopListening();
    }

    void StopListening()
    {
        Advertising.ImpressionDataRecorded -= OnImpressionDataRecorded;
        Advertising.OfferwallOpened -= OnOfferwallOpened;
        Advertising.OfferwallClosed -= OnOfferwallClosed;
        Advertising.OfferwallAdCredited -= OnOfferwallAdCredited;
        MainHubScreen.OnMainHubEnter -= SettleOpenClaim;
    }

    void OnOfferwallOpened()
    {
        s_hasSeenOfferwallThisSession = true;
        OfferwallOpened?.Invoke();
    }

    void OnOfferwallClosed() => OfferwallClosed?.Invoke();
    void OnOfferwallAdCredited(int credits, int total) => OfferwallAdCredited?.Invoke(credits, total);

    static void OnImpressionDataRecorded(ImpressionData seen) => HxAnalytics.Instance.AdRevenue(
        seen.AdPlatform, seen.AdSource, seen.AdUnitName, seen.AdFormat, seen.CurrencyCode, seen.Revenue);

    [AtStart]
    static void Reset() => s_hasSeenOfferwallThisSession = false;
}
