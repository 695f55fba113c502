using Quorvik.UI;

/// <summary>The heading of a group, and the background of its cards.</summary>
sealed class RewardsScrollGridGroupUI : ScrollGridGroup
{
    public const string TEXT_KEY = "ranchlevel.reward.popup.now_available.heading.";
    const float Header = 56;

    readonly Box m_headerText = Ui.Heading(Words.Of(""), TextSize.Heading);

    public static Box Build()
    {
        var group = new RewardsScrollGridGroupUI { HeaderHeight = Header };
        return new("Group")
        {
            group,
            Skin.Surface("well"),
            new Box("Name", Pin.Along(Side.Top, Header)) { group.m_headerText },
        };
    }

    public void Init(bool showHeader, GroupedRewardScrollGrid.RewardCategory rewardCategory)
    {
        m_headerText.Active = showHeader;
        m_headerText.Get<LocaliseSmartText>()!.Key = $"{TEXT_KEY}{(int)rewardCategory}";
    }
}
