using Quorvik.UI;

/// <summary>Passes a reward to all views below it.</summary>
sealed class RewardItemComposite : AInformationComposite<RewardItem>;
