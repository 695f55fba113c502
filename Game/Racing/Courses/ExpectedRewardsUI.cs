using Quorvik.UI;

/// <summary>What a course pays: cards, or lines where a stranger adds to it or an event needs the room.</summary>
sealed class ExpectedRewardsUI : Component
{
    readonly RewardItemScrollGridUI m_cards;
    readonly Box m_cardsBox, m_lines, m_adds;
    readonly Box m_ofCourse = RewardLineUI.Build(TextSize.Title), m_ofStranger = RewardLineUI.Build(TextSize.Title);

    ExpectedRewardsUI()
    {
        m_cardsBox = RewardItemScrollGridUI.Build(out m_cards);
        m_adds = Ui.Text(Words.Of("challengers.adds"), TextSize.Small, colour: Palette.InkSoft);
        m_lines = new("Lines", active: false)
        {
            new Column { Padding = new(0, Gap.Tight), Spacing = Gap.Base, Alignment = Align.Top },
            m_ofCourse, m_adds, m_ofStranger,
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

    /// <param name="isCrowded">Something else stands below.</param>
    public void Show(RewardItemList rewards, bool isCrowded = false)
    {
        RewardItemList ofCourse = new(), ofStranger = new();
        foreach (var item in rewards.Rewards)
            (item.Category == RewardItem.RewardCategory.Challenge ? ofStranger : ofCourse).AddReward(item, false);
        bool isChallenge = ofStranger.Rewards.Count > 0;
        bool isInLines = isChallenge || isCrowded;
        (m_cardsBox.Active, m_lines.Active, m_adds.Active, m_ofStranger.Active) = (!isInLines, isInLines, isChallenge, isChallenge);
        if (isInLines)
        {
            m_ofCourse.Get<RewardLineUI>()!.Show(ofCourse);
            m_ofStranger.Get<RewardLineUI>()!.Show(ofStranger);
            return;
        }
        m_cards.Show(rewards);
        m_cards.SkipTweenAnimation();
    }
}
