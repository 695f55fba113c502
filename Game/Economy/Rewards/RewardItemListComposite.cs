using Quorvik.UI;

/// <summary>Hands a whole gift to all views below.</summary>
sealed class RewardItemListComposite : AInformationComposite<RewardItemList>;
