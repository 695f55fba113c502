using Quorvik.UI;

/// <summary>Passes the membership to all views below it.</summary>
sealed class SubscriptionCardComposite : AInformationComposite<Subscription>;
