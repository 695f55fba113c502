using Quorvik.UI;

/// <summary>Shows a reward in a small space: one entry as a large picture, several in a column.</summary>
sealed class RewardPileUI : Component, IInformationView<RewardItemList>
{
    const float PictureSize = 84, LineSize = 26;

    readonly ASmartText m_picture, m_amounts;

    RewardPileUI(Box picture, Box amounts) => (m_picture, m_amounts) = (picture.Get<ASmartText>()!, amounts.Get<ASmartText>()!);

    public static Box Build()
    {
        Box picture = Ui.Label("", PictureSize), amounts = Ui.Label("", LineSize);
        return new("Gift")
        {
            new Column { Spacing = Gap.Hair, Alignment = Align.Centre }, new RewardPileUI(picture, amounts), picture, amounts,
        };
    }

    public void Show(RewardItemList rewards)
    {
        bool isOne = rewards.Rewards.Count == 1;
        m_picture.Text = $"<img={(isOne ? RewardLineUI.PictureOf(rewards.Rewards[0]) : "gift")}/>";
        m_amounts.Text = isOne ? Utils.GetNumberString(rewards.Rewards[0].Amount)
            : string.Join('\n', rewards.Rewards.Select(RewardLineUI.TextOf));
    }
}
