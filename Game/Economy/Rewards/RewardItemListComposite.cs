using Quorvik.UI;

/// <summary>Passes a list of rewards to all views below it.</summary>
sealed class RewardItemListComposite : AInformationComposite<RewardItemList>;
