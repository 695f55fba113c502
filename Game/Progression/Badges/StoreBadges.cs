/// <summary>There is an offer that the player hasn't seen.</summary>
sealed class OffersTabBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        WhileActive(() => StoreScreen.OnTabChanged += RefreshOn, () => StoreScreen.OnTabChanged -= RefreshOn);
        WhileActive(() => OfferManager.Instance.OnOfferSeen += RefreshOn, () =>
        {
            // Leaves the event only while there is still a manager to ask.
            if (OfferManager.Exists) OfferManager.Instance.OnOfferSeen -= RefreshOn;
        });
    }

    /// <summary>
    /// The order matters: offers are not consulted until the store is ready, and until then the
    /// answer is false.
    /// </summary>
    protected override bool ShouldBadge() => HxStoreManager.Instance.IsReady && OfferManager.Instance.HasAnyUnseenOffers();
}

/// <summary>There is a reward for members.</summary>
sealed class SubscriptionTabBadgeController : ADotBadgeController
{
    protected override void Listen() =>
        WhileActive(() => StoreScreen.OnTabChanged += RefreshOn, () => StoreScreen.OnTabChanged -= RefreshOn);

    /// <summary>
    /// The pattern fails for null, for non-members and while the period is unknown, so
    /// NextRewardRolloverDate is only read when it means something. The moment of the rollover
    /// itself already counts.
    /// </summary>
    protected override bool ShouldBadge() =>
        SubscriptionsManager.Instance is { IsSubscribed: true, IsPeriodKnown: true } members
        && HxTimeKeeper.Instance.GetReliableDateTimeSinceEpoch() >= members.NextRewardRolloverDate;
}
