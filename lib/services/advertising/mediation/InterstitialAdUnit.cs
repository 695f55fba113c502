using Quorvik.Platform;

namespace Quorvik.Advertising.Mediation;

/// <summary>The network's only full-screen advertisement.</summary>
public sealed class InterstitialAdUnit : Interstitial, IMediationAdUnit
{
    readonly IAdNetwork m_network;
    readonly IFullScreenAd m_adUnit;

    internal InterstitialAdUnit(IAdNetwork network, MediationProvider.AdUnitConfig config)
    {
        m_network = network;
        m_adUnit = network.MakeInterstitial(config.ID);
        m_adUnit.Loaded += OnAdLoaded;
        m_adUnit.LoadFailed += error => Change(MediationAdUnitState.AdLoadFailed, AdState.Invalid, null, error);
        m_adUnit.Displayed += ad => Change(MediationAdUnitState.AdDisplayed, AdState.Showing, ad);
        m_adUnit.DisplayFailed += (ad, error) => Change(MediationAdUnitState.AdDisplayedFailed, AdState.Invalid, ad, error);
        m_adUnit.Clicked += ad => Change(MediationAdUnitState.AdClicked, AdState.Showing, ad);
        m_adUnit.Closed += ad => Change(MediationAdUnitState.AdClosed, AdState.Shown, ad);
        m_adUnit.InfoChanged += ad => this.LogStateChange(ad);
        network.ImpressionReported += OnImpression;
        this.LogStateChange();
    }

    public event Action? OnAdReadyEvent;

    public string AdUnitName => "INTERSTITIAL";
    public MediationAdUnitState AdUnitState { get; private set; }

    public bool IsPlacementCapped(string? placementId) => m_network.IsPlacementCapped(placementId);

    /// <summary>
    /// Loads an advertisement unless one is loaded or loading, or the player has already seen enough for this placement.
    /// </summary>
    public CacheAdResponse CacheAd(string? placementId)
    {
        if (IsPlacementCapped(placementId)) return CacheAdResponse.NotSupported;
        if (AdUnitState == MediationAdUnitState.AdLoaded && m_adUnit.IsReady) return CacheAdResponse.AdAlreadyCached;
        if (AdUnitState is MediationAdUnitState.None or MediationAdUnitState.AdLoadFailed or MediationAdUnitState.AdDisplayedFailed
            or MediationAdUnitState.AdClosed)
        {
            Change(MediationAdUnitState.AdLoad, AdState.Loading, null);
            m_adUnit.Load();
        }
        return CacheAdResponse.RequestStillInProgress;
    }

    void OnAdLoaded(AdInfo ad)
    {
        Change(MediationAdUnitState.AdLoaded, AdState.Ready, ad);
        OnAdReadyEvent?.Invoke();
    }

    void OnImpression(AdImpression impression)
    {
        if (impression.Format != "interstitial") return;
        AdUnitState = MediationAdUnitState.AdImpression;
        this.LogStateChange(impressionData: impression);
    }

    void Change(MediationAdUnitState adUnitState, AdState state, AdInfo? ad, AdError? error = null)
    {
        (AdUnitState, State) = (adUnitState, state);
        this.LogStateChange(ad, error);
    }
}
