namespace Quorvik.Advertising.Mediation;

/// <summary>What a unit has last heard from the network.</summary>
public enum MediationAdUnitState
{
    None, AdImpression, AdLoad, AdLoaded, AdLoadFailed, AdDisplayed, AdDisplayedFailed, AdLeftApplication, AdRewarded, AdClicked, AdClosed,
    Destroyed,
}
