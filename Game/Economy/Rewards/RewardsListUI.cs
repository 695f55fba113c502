using Quorvik.UI;

/// <summary>Shows a reward on a fixed number of cards and hides the unused ones.</summary>
sealed class RewardsListUI(IReadOnlyList<RewardItemUI> rewardItems) : Component, IInformationView<RewardItemList>
{
    public void Show(RewardItemList value)
    {
        for (int i = 0; i < rewardItems.Count; i++)
        {
            bool isNeeded = i < value.Rewards.Count;
            rewardItems[i].Owner.Active = isNeeded;
            if (isNeeded) rewardItems[i].Show(value.Rewards[i]);
        }
    }
}
