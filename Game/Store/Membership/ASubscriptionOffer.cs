/// <summary>A way to become a member: a plan or a special offer.</summary>
abstract class ASubscriptionOffer(Subscription subscription, HxStoreProduct? product)
{
    public HxStoreProduct? Product => product;
    public abstract SubscriptionOfferType Type { get; }
    protected SubscriptionState State => subscription.State;

    /// <summary>Returns whether the player can use this offer now.</summary>
    public abstract bool IsOfferReady();

    /// <summary>True if the store grants the player this special offer and it hasn't been used yet.</summary>
    protected bool IsGranted => product is { IsSubscription: true, SubInfo.IsEligibleForOffer: true } && !State.IsOfferConsumed(this);
}

/// <summary>A normal plan. All normal plans have the type of the monthly one, as only special offers must be distinguished.</summary>
sealed class StandardSubscriptionOffer(Subscription subscription, HxStoreProduct? product) : ASubscriptionOffer(subscription, product)
{
    public override SubscriptionOfferType Type => SubscriptionOfferType.BaseMonthly;
    public override bool IsOfferReady() => Product != null;
}

/// <summary>A free trial for players who have never been members.</summary>
sealed class FreeSubscriptionOffer(Subscription subscription, HxStoreProduct? product) : ASubscriptionOffer(subscription, product)
{
    public override SubscriptionOfferType Type => SubscriptionOfferType.OfferFree;
    public override bool IsOfferReady() => IsGranted && !State.PreviouslySubscribed;
}

/// <summary>A discount for former members. It is available for some days and then unavailable for a longer time.</summary>
sealed class WinbackSubscriptionOffer(Subscription subscription, HxStoreProduct product) : ASubscriptionOffer(subscription, product)
{
    const long SecondsPerDay = 86400;

    public SubscriptionTimer Timer { get; } = new(
        (product.SubInfo?.SubscriptionOfferAvailableDays ?? 0) * SecondsPerDay,
        (product.SubInfo?.SubscriptionOfferCooldownDays ?? 0) * SecondsPerDay);

    public override SubscriptionOfferType Type => SubscriptionOfferType.OfferWinback;
    public override bool IsOfferReady() => IsGranted && State.PreviouslySubscribed && !Timer.IsOnCooldown();
    public void Activate(long nowSeconds) => Timer.Activate(nowSeconds);
}
