/// <summary>Will tell once a day what members have.</summary>
static class SubsLoginUpsellPopup
{
    public static void Launch(SubsLoginUpsellContext context) { }
}

sealed record SubsLoginUpsellContext(Subscription Subscription, ASubscriptionOffer? SubscriptionOffer);
