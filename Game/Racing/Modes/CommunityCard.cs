using Quorvik.UI;

/// <summary>The event of the week beside the courses of a race, with what it brings; there only while there is one.</summary>
sealed class CommunityCard
{
    const float Width = 380;

    readonly Box m_rewardsScrollGrid = RewardItemScrollGridUI.Build(out _), m_claimedTreatment = Ui.Text(Words.Of("race.event.claimed"));

    public CommunityCard()
    {
        var points = CommunityBonusPointsCard.Build(out var card);
        PointsCard = card;
        Card = new("Event", active: false)
        {
            new LayoutElement { Min = new(Width, -1), Flexible = Vector2.Zero }, Skin.Surface("well"),
            new Column { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
            Ui.Heading(Words.Of("race.event.title"), TextSize.Heading), m_rewardsScrollGrid, m_claimedTreatment, points,
        };
    }

    public Box Card { get; }
    public CommunityBonusPointsCard PointsCard { get; }

    /// <param name="community">Null when there is none.</param>
    public void Show(CommunityRacingStyleEventDef? community, bool isClaimed)
    {
        Card.Active = community != null;
        if (community == null) return;
        m_rewardsScrollGrid.Get<RewardItemScrollGridUI>()!.Show(Rewards(community));
        (m_rewardsScrollGrid.Active, m_claimedTreatment.Active) = (!isClaimed, isClaimed);
    }

    /// <summary>What members get besides leads others to the membership.</summary>
    static RewardItemList Rewards(CommunityRacingStyleEventDef community)
    {
        var rewards = new RewardItemList();
        var table = BalancingManager.Get<RewardTable>();
        if (table.Get(community.FreeRewardID) is { } free) rewards.AddRewards(new(free, 1, RewardItem.RewardCategory.Normal, false), false);
        if (community.SubscriberRewardID.Length > 0 && table.Get(community.SubscriberRewardID) is { } more)
            rewards.AddRewards(new(more, 1, RewardItem.RewardCategory.VIP, false, OnSubRewardPressed), false);
        return rewards;
    }

    static void OnSubRewardPressed()
    {
        if (SubscriptionsManager.Exists && !SubscriptionsManager.Instance.IsSubscribed)
            NotASubscriberPopup.Launch(SubscriptionBenefit.CommunityBonusRewards, showButtonPanel: true);
    }
}
