using Quorvik.UI;

/// <summary>What a course pays. When a stranger adds to it there is no room for so many cards: then it takes two lines.</summary>
sealed class ExpectedRewardsUI : Component
{
    readonly RewardItemScrollGridUI m_cards;
    readonly Box m_cardsBox, m_lines, m_ofCourse = RewardLineUI.Build(TextSize.Title), m_ofStranger = RewardLineUI.Build(TextSize.Title);

    ExpectedRewardsUI()
    {
        m_cardsBox = RewardItemScrollGridUI.Build(out m_cards);
        m_lines = new("Lines", active: false)
        {
            new Column { Padding = new(0, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Top },
            m_ofCourse, Ui.Text(Words.Of("challengers.adds"), TextSize.Small, colour: Palette.InkSoft), m_ofStranger,
        };
    }

    public static Box Build(out ExpectedRewardsUI rewards)
    {
        rewards = new();
        return new("Pays")
        {
            new Column { Spacing = Gap.Tight, Alignment = Align.Top }, rewards,
            Ui.Text(Words.Of("barrels.overview.pay"), TextSize.Small, colour: Palette.InkSoft), rewards.m_cardsBox, rewards.m_lines,
        };
    }

    public void Show(RewardItemList rewards)
    {
        RewardItemList ofCourse = new(), ofStranger = new();
        foreach (var item in rewards.Rewards)
            (item.Category == RewardItem.RewardCategory.Challenge ? ofStranger : ofCourse).AddReward(item, false);
        bool isChallenge = ofStranger.Rewards.Count > 0;
        (m_cardsBox.Active, m_lines.Active) = (!isChallenge, isChallenge);
        if (isChallenge)
        {
            m_ofCourse.Get<RewardLineUI>()!.Show(ofCourse);
            m_ofStranger.Get<RewardLineUI>()!.Show(ofStranger);
            return;
        }
        m_cards.Show(rewards);
        m_cards.SkipTweenAnimation();
    }
}
