using Quorvik.UI;

/// <summary>Everything that comes with an offer, as far as the player lacks it.</summary>
sealed class OfferContentsUI : Component
{
    const float Scale = 0.78f;
    const int MostInRow = 3;

    readonly RewardItemListComposite m_rewardItemListComposite = new();

    public Box Build()
    {
        Box upper = LevelCard.Rewards(out var first, scale: Scale, most: MostInRow);
        Box lower = LevelCard.Rewards(out var second, scale: Scale, most: MostInRow);
        return new("Contents")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Centre },
            this, m_rewardItemListComposite, new RewardsListUI([.. first, .. second]), upper, lower,
        };
    }

    public void Init(OfferDef offerDef) => InitRewardsUI(offerDef);

    public void InitRewardsUI(OfferDef offerDef)
    {
        var list = OfferManager.DisplayList(offerDef) ?? new();
        if (offerDef.HorseStall) list.AddReward(new(HorseStallsModel.HorseStallType.Standard), true);
        m_rewardItemListComposite.Show(list);
    }
}
