using Quorvik.UI;

/// <summary>The card of a player level with its picture, text and rewards.</summary>
sealed class PlayerLevelCardUI : ScrollGridObject, ILevelCard<PlayerLevelDef>
{
    readonly PlayerLevelComposite m_playerLevelComposite = new();
    LocaliseSmartText m_futureLevelText = null!;
    PlayerLevelDef? m_levelDef;

    public static SceneObject Build()
    {
        var card = new PlayerLevelCardUI { VerticalAnchor = Anchor.AlignCenter };
        var title = Ui.Heading("", TextSize.Figure, Palette.Cream);
        var picture = LevelCard.Picture<PlayerLevelDef>(out var portrait);
        picture.Add(LevelCard.UnknownHorse().As(out var stranger));
        var name = Ui.FittingLine(Ui.Heading(Words.Of(""), TextSize.Heading));
        var story = Ui.Fitting(Ui.Text(Words.Of(""), TextSize.Small, colour: Palette.InkSoft), 14);
        var future = Ui.Text(Words.Of("ranchlevel.future", ""), TextSize.Small, colour: Palette.InkSoft);
        card.m_futureLevelText = future.Get<LocaliseSmartText>()!;
        var way = new LevelConnector("star");
        var rewards = LevelCard.Rewards(out var gifts);
        var cell = LevelCard.Build(card, way, title, [picture, name, story, future, LevelCard.Rest(), rewards],
            card.ShowRewardPopup, out var sheet);
        cell.Add(card.m_playerLevelComposite);
        cell.Add(new PlayerLevelLevelUI(title.Get<ASmartText>()!));
        cell.Add(new PlayerLevelLevelTitleUI(name.Get<LocaliseSmartText>()!));
        cell.Add(new PlayerLevelLevelDescUI(story.Get<LocaliseSmartText>()!));
        cell.Add(new PlayerLevelStateUI([story, portrait.Owner], [future, stranger]));
        cell.Add(new PlayerLevelRewardUI(gifts));
        cell.Add(new PlayerLevelXPRequiredUI(way));
        cell.Add(new PlayerLevelXPProgressBarUI(way));
        cell.Add(new PlayerLevelCardPositionUI(sheet.Transform));
        cell.Add(new PlayerLevelHorsePortraitUI(portrait));
        return cell;
    }

    public void Init(PlayerLevelDef level)
    {
        m_levelDef = level;
        m_playerLevelComposite.Show(level);
        m_futureLevelText.UpdateParameters(Utils.GetNumberString(level.Level));
    }

    public void ShowRewardPopup()
    {
        if (m_levelDef != null) PlayerLevelRewardsPopup.Launch(m_levelDef);
    }
}
