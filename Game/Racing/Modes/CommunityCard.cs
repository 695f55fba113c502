using Quorvik.UI;

/// <summary>The event of the week beside the courses of a race, with what it brings; there only while there is one.</summary>
sealed class CommunityCard(GameMode mode)
{
    const float Width = 380;

    readonly Box m_rewardsScrollGrid = RewardItemScrollGridUI.Build(out _), m_claimedTreatment = Ui.Text(Words.Of("race.event.claimed"));
    Box? m_card;

    public Box Build() => m_card = new("Event", active: false)
    {
        new LayoutElement { Min = new(Width, -1), Flexible = Vector2.Zero }, Skin.Surface("well"),
        new Column { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
        Ui.Heading(Words.Of("race.event.title"), TextSize.Heading), m_rewardsScrollGrid, m_claimedTreatment,
    };

    public void Refresh()
    {
        var community = NPCCommunityManager.Instance.GetStyleEvent(mode);
        m_card!.Active = community != null;
        if (community == null) return;
        m_rewardsScrollGrid.Get<RewardItemScrollGridUI>()!.Show(Rewards(community));
        bool isClaimed = mode == GameMode.BarrelRacing ? GameState.Instance.BarrelRacingModel.RewardsClaimed
            : GameState.Instance.FlagChasesModel.RewardsClaimed;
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
