using Quorvik.UI;

/// <summary>Shows the membership on all plans of a card.</summary>
sealed class SubscriptionCardComposite : AInformationComposite<Subscription>;
