using System.Globalization;
using Quorvik.Advertising;
using Quorvik.Core;

/// <summary>
/// The game's access to videos and the offerwall: keeps a video ready, plays it when the player asks for one, and converts earned credits
/// into amber.
/// </summary>
sealed partial class HxAdvertising : SceneSingleton<HxAdvertising>, ISingletonInitialiser
{
    /// <summary>The placement that is asked when it only matters whether any video is available.</summary>
    public const string DEFAULT_PLACEMENT_ID = "DefaultRewardedVideo";

    static bool s_hasSeenOfferwallThisSession;

    public event Action? OfferwallOpened;
    public event Action? OfferwallClosed;
    /// <summary>Arguments: how many credits came in, and how many there are now.</summary>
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

    /// <summary>Whether the offerwall can be opened now.</summary>
    public bool IsOfferwallAvailable(string? placementId) =>
        IsOfferwallSwitchedOn && Advertising.IsAdUnitEnabled(AdUnit.OfferWall) && Advertising.IsOfferwallAvailable(placementId);

    /// <summary>Whether this player may be offered the offerwall; children may not.</summary>
    public bool ShouldShowOfferwall() => IsOfferwallAvailable(null) && !HxConsentManager.Instance.IsAgeRestrictedUser;

    /// <summary>Opens a loading screen, which shows the offerwall and then collects the credits earned there.</summary>
    public void ShowOfferwall(string? placementId)
    {
        if (IsOfferwallAvailable(placementId))
            HxFlowManager.Instance.Trigger("Offerwall", true, HxFlowManager.OFFERWALL_LOADING_SCREEN);
    }

    /// <summary>Whether the offerwall was opened since the program started.</summary>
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
