/// <summary>Shows the rewards of a course, and below them those of a challenger.</summary>
sealed class ExpectedRewardsUI : Component
{
    const int PictureSize = 48;

    readonly Box m_adds = Ui.Text(Words.Of("challengers.adds"), TextSize.Small, colour: Palette.InkSoft);
    readonly Box m_courseLine = Line(), m_strangerLine = Line();

    ExpectedRewardsUI() { }

    public static Box Build(out ExpectedRewardsUI rewards)
    {
        rewards = new();
        return new("Pays")
        {
            new Column { Spacing = Gap.Hair, Alignment = Align.Top }, rewards,
            Ui.Text(Words.Of("barrels.overview.pay"), TextSize.Small, colour: Palette.InkSoft),
            rewards.m_courseLine, rewards.m_adds, rewards.m_strangerLine,
        };
    }

    public void Show(RewardItemList rewards)
    {
        m_courseLine.DestroyChildren();
        m_strangerLine.DestroyChildren();
        foreach (var item in rewards.Rewards)
            (item.Category == RewardItem.RewardCategory.Challenge ? m_strangerLine : m_courseLine).Add(Chip(item));
        m_adds.Active = m_strangerLine.Active = rewards.Rewards.Any(static item => item.Category == RewardItem.RewardCategory.Challenge);
    }

    static Box Line() => new("Line") { new Row { Spacing = Gap.Tight, Alignment = Align.Centre } };

    static Box Chip(RewardItem item) => new("Pay")
    {
        Skin.Surface("well"), new Row { Padding = new(Gap.Tight, Gap.Hair), Spacing = Gap.Tight, Alignment = Align.Centre },
        Ui.Label($"<img={RewardLineUI.PictureOf(item)}/>", PictureSize),
        new Box("Amount")
        {
            new Column { Alignment = Align.Centre },
            Ui.Heading(Utils.GetNumberString(item.Amount), TextSize.Figure),
            // There can be five rewards.
            Ui.FittingLine(Ui.Text(RewardLineUI.UnitOf(item), TextSize.Small, colour: Palette.InkSoft)),
        },
    };
}
