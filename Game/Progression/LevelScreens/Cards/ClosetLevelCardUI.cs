using Quorvik.UI;

/// <summary>The card of a closet level, with the player's title and an example of a horse that can be found from then on.</summary>
sealed class ClosetLevelCardUI : ScrollGridObject, ILevelCard<ClosetLevelDef>
{
    readonly ClosetLevelComposite m_closetLevelComposite = new();
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    RewardItemList m_rewardItemList = new();
    ClosetLevelDef? m_closetLevel;

    public static SceneObject Build()
    {
        var card = new ClosetLevelCardUI { VerticalAnchor = Anchor.AlignCenter };
        var title = Ui.Heading("", TextSize.Figure, Palette.Cream);
        var picture = LevelCard.Picture<ClosetLevelDef>(out var portrait);
        var status = Ui.Fitting(Ui.Heading(Words.Of(""), TextSize.Heading), TextSize.Small);
        var way = new LevelConnector("hanger");
        var rewards = LevelCard.Rewards(out var coats, hasWords: false);
        var arrived = Ui.Fitting(Ui.Text(Words.Of("closet_level.unlocked_for_scouting"), TextSize.Small, colour: Palette.InkSoft), 14);
        rewards.Add(card.m_rewardItemListComposite);
        rewards.Add(new ClosetLevelRewardUI(coats));
        var cell = LevelCard.Build(card, way, title, [picture, status, rewards, arrived], card.ShowRewardPopup,
            out var sheet, LevelCard.ShortHeight);
        cell.Add(card.m_closetLevelComposite);
        cell.Add(new ClosetLevelLevelUI(title.Get<ASmartText>()!));
        cell.Add(new ClosetLevelStatusUI(status.Get<LocaliseSmartText>()!));
        cell.Add(new ClosetLevelStateUI([arrived], [rewards]));
        cell.Add(new ClosetLevelXPRequiredUI(way));
        cell.Add(new ClosetLevelXPProgressBarUI(way));
        cell.Add(new ClosetLevelCardPositionUI(sheet.Transform));
        cell.Add(new ClosetLevelHorsePortraitUI(portrait));
        return cell;
    }

    public void Init(ClosetLevelDef level)
    {
        m_closetLevel = level;
        m_closetLevelComposite.Show(level);
        m_rewardItemList = new(ClosetXPManager.Instance.GetHorseGachaElementsUnlockedForLevel(level.Level, getCharmExclusive: false));
        if (level.Level > ClosetXPManager.Instance.GetClosetLevel()) m_rewardItemListComposite.Show(m_rewardItemList);
    }

    public void ShowRewardPopup()
    {
        if (m_closetLevel != null) ClosetLevelRewardsPopup.Launch(m_rewardItemList, m_closetLevel);
    }
}
