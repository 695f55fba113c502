using Quorvik.UI;

namespace Hx.Inbox;

/// <summary>Lists the rewards of a message in as many rows as needed; the message can be scrolled.</summary>
sealed class InboxMessageRewardUI : Component, IInformationView<IInboxMessage>
{
    const int InRow = 4;
    const float CardScale = 0.72f;

    readonly RewardItemListComposite m_rewards = new();
    readonly List<RewardItemUI> m_cards = [];
    readonly List<Box> m_rows = [];
    readonly Box m_rewardSection;

    InboxMessageRewardUI() => m_rewardSection = new("Gift")
    {
        new Column { Padding = new(0, Gap.Base), Spacing = Gap.Tight, Alignment = Align.Left }, m_rewards, new RewardsListUI(m_cards),
    };

    /// <summary>The outer object stays active, so that the view is also updated while the rewards are hidden.</summary>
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
        while (m_cards.Count < rewards.Rewards.Count) AddRow();
        for (int i = 0; i < m_rows.Count; i++) m_rows[i].Active = i * InRow < rewards.Rewards.Count;
        m_rewards.Show(rewards);
    }

    void AddRow()
    {
        var row = LevelCard.Rewards(out var cards, scale: CardScale, most: InRow);
        m_cards.AddRange(cards);
        m_rows.Add(row);
        m_rewardSection.Add(row);
    }
}
