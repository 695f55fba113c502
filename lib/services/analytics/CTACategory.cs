namespace Quorvik.Analytics;

/// <summary>What the player is invited to do.</summary>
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
