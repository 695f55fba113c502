namespace Quorvik.Analytics;

/// <summary>What a call to action invites the player to do.</summary>
public enum CTACategory
{
    IVI,
    IAP,
    RateGame,
    EnableNotifications,
    FeatureConsumption,
    CurrencyConsumption,
    VisitCurrencyStore,
    VisitContentStore,
    Social,
    Ads,
    Brand,
    OfferwallPartner,
    Notification,
    Popup,
}
