/// <summary>Will be the player's membership, with its plans.</summary>
sealed class Subscription
{
    public IEnumerable<ASubscriptionOffer> GetAvailableOffers() => [];

    public bool TryGetFirstTimePurchaseRewardForOffer(ASubscriptionOffer offer, out string rewardId)
    {
        rewardId = "";
        return false;
    }
}

/// <summary>Will be a way to become a member.</summary>
abstract class ASubscriptionOffer;
