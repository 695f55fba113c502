using Quorvik.UI;

/// <summary>What a level brings, in short.</summary>
sealed class PlayerLevelRewardUI(RewardItemUI[] rewardItems) : Component, IInformationView<PlayerLevelDef>
{
    public void Show(PlayerLevelDef level)
    {
        var reward = level.RewardID.Length > 0 && BalancingManager.Get<RewardTable>().TryGet(level.RewardID, out var def) ? def : null;
        LevelRewards.Show(rewardItems, reward == null ? []
            : new RewardItemList(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false).Rewards);
    }
}

/// <summary>What wild horses may look like from a closet level on, in short.</summary>
sealed class ClosetLevelRewardUI(RewardItemUI[] rewardItems) : Component, IInformationView<RewardItemList>
{
    public void Show(RewardItemList rewards) => LevelRewards.Show(rewardItems, rewards.Rewards);
}

static class LevelRewards
{
    /// <summary>On a fixed number of cards; those that aren't needed go.</summary>
    public static void Show(RewardItemUI[] cards, IReadOnlyList<RewardItem> rewards)
    {
        for (int i = 0; i < cards.Length; i++)
        {
            // The room that it takes goes with it.
            cards[i].Transform.Parent!.Owner.Active = i < rewards.Count;
            if (i < rewards.Count) cards[i].Show(rewards[i]);
        }
    }
}
