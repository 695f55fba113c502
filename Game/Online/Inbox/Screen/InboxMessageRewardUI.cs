using Quorvik.UI;

/// <summary>What was put in with a letter.</summary>
sealed class InboxMessageRewardUI : Component, IInformationView<IInboxMessage>
{
    const int InRow = 4;
    const float CardScale = 0.72f;

    readonly RewardItemListComposite m_rewards = new();
    readonly Box m_rewardSection, m_secondRow;

    InboxMessageRewardUI()
    {
        var first = LevelCard.Rewards(out var firstCards, scale: CardScale, most: InRow);
        m_secondRow = LevelCard.Rewards(out var secondCards, scale: CardScale, most: InRow);
        m_rewardSection = new("Gift")
        {
            new Column { Padding = new(0, Gap.Base), Spacing = Gap.Tight, Alignment = Align.Left }, m_rewards, first, m_secondRow,
            new RewardsListUI([.. firstCards, .. secondCards]),
        };
    }

    /// <summary>It stays to listen while there is nothing to be seen.</summary>
    public static Box Build()
    {
        var view = new InboxMessageRewardUI();
        return new("Gifts") { new Column(), view, view.m_rewardSection };
    }

    public void Show(IInboxMessage message)
    {
        m_rewardSection.Active = message.MessageAction == IInboxMessage.MessageActionType.Reward;
        var rewards = !m_rewardSection.Active ? new()
            : message.RewardItemList is { Rewards.Count: > 0 } list ? list
            : new RewardItemList(message.Reward!, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false);
        m_secondRow.Active = rewards.Rewards.Count > InRow;
        m_rewards.Show(rewards);
    }
}
