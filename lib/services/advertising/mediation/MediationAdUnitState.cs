namespace Quorvik.Advertising.Mediation;

/// <summary>The last event that the network has reported for a unit.</summary>
public enum MediationAdUnitState
{
    None, AdImpression, AdLoad, AdLoaded, AdLoadFailed, AdDisplayed, AdDisplayedFailed, AdLeftApplication, AdRewarded, AdClicked, AdClosed,
    Destroyed,
}
