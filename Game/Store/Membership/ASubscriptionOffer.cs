/// <summary>A way to become a member.</summary>
abstract class ASubscriptionOffer(Subscription subscription, HxStoreProduct? product)
{
    public HxStoreProduct? Product => product;
    public abstract SubscriptionOfferType Type { get; }
    protected SubscriptionState State => subscription.State;

    /// <summary>Whether this player can have it now.</summary>
    public abstract bool IsOfferReady();

    /// <summary>The store has something special for her, which she hasn't used yet.</summary>
    protected bool IsGranted => product is { IsSubscription: true, SubInfo.IsEligibleForOffer: true } && !State.IsOfferConsumed(this);
}

/// <summary>A plain plan. They all count as the monthly one: only the others are something special.</summary>
sealed class StandardSubscriptionOffer(Subscription subscription, HxStoreProduct? product) : ASubscriptionOffer(subscription, product)
{
    public override SubscriptionOfferType Type => SubscriptionOfferType.BaseMonthly;
    public override bool IsOfferReady() => Product != null;
}

/// <summary>Some days for nothing, for who was never a member.</summary>
sealed class FreeSubscriptionOffer(Subscription subscription, HxStoreProduct? product) : ASubscriptionOffer(subscription, product)
{
    public override SubscriptionOfferType Type => SubscriptionOfferType.OfferFree;
    public override bool IsOfferReady() => IsGranted && !State.PreviouslySubscribed;
}

/// <summary>A better price for who comes back. It is open for some days, then closed for longer.</summary>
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
