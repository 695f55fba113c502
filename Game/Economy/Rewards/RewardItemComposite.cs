using Quorvik.UI;

/// <summary>Hands one entry of a gift to all views below.</summary>
sealed class RewardItemComposite : AInformationComposite<RewardItem>;
