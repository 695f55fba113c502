using Quorvik.UI;

/// <summary>Shows the main rewards of a level.</summary>
sealed class PlayerLevelRewardUI(RewardItemUI[] rewardItems) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level)
    {
        var reward = level.RewardID.Length > 0 && BalancingManager.Get<RewardTable>().TryGet(level.RewardID, out var def) ? def : null;
        LevelRewards.Show(rewardItems, reward == null ? []
            : new RewardItemList(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false).Rewards);
    }
}

/// <summary>Shows the main looks that a closet level unlocks.</summary>
sealed class ClosetLevelRewardUI(RewardItemUI[] rewardItems) : Component, IInformationView<RewardItemList>
{
    public void Show(RewardItemList rewards) => LevelRewards.Show(rewardItems, rewards.Rewards);
}

static class LevelRewards
{
    /// <summary>Uses a fixed number of cards and hides the rest.</summary>
    public static void Show(RewardItemUI[] cards, IReadOnlyList<RewardItem> rewards)
    {
        for (int i = 0; i < cards.Length; i++)
        {
            // Hides the parent, so that the layout closes the gap.
            cards[i].Transform.Parent!.Owner.Active = i < rewards.Count;
            if (i < rewards.Count) cards[i].Show(rewards[i]);
        }
    }
}
