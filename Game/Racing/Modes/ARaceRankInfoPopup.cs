using Quorvik.Localisation;
using Quorvik.TreeFlowManager;

/// <summary>Explains how to reach the next rank.</summary>
abstract class ARaceRankInfoPopup : HxWindow
{
    readonly Box m_currentLevel, m_nextLevel, m_matchesProgress, m_maxLevelState, m_bar,
        m_totalStarCountText = Ui.Label(Words.Of("barrels.rank.stars", 0, 0), TextSize.Small, colour: Palette.InkSoft);
    readonly Box m_currentRosette = RaceRanks.Rosette(110), m_nextRosette = RaceRanks.Rosette(150);
    readonly LerpingProgressBarUI m_progressBar;
    readonly GameMode m_mode;

    /// <param name="best">The text key for the highest rank.</param>
    protected ARaceRankInfoPopup(GameMode mode, string best)
    {
        m_mode = mode;
        m_currentLevel = Ui.Heading(RaceRanks.Name(mode, 0), TextSize.Heading, Palette.InkSoft);
        m_nextLevel = Ui.Heading(RaceRanks.Name(mode, 1), TextSize.Heading, Palette.Leather);
        m_matchesProgress = Ui.Text(ProgressText(0, 4));
        m_maxLevelState = Ui.Text(Words.Of(best));
        m_bar = Ui.Progress(out m_progressBar, "brass");
        m_bar.Add(new LayoutElement { Preferred = new(620, 22) });
    }

    protected abstract IRaceOffer Races { get; }

    protected abstract LocalisedValue ProgressText(int won, int needed);

    protected static void Add(Scene scene, ARaceRankInfoPopup popup) =>
        scene.AddPopup(popup, Ui.Popup("barrels.rank.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                Rank(popup.m_currentRosette, popup.m_currentLevel), Ui.Icon("arrow-right", 40),
                Rank(popup.m_nextRosette, popup.m_nextLevel),
            },
            popup.m_bar, popup.m_matchesProgress, popup.m_maxLevelState, popup.m_totalStarCountText,
        ],
        [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")], Ui.Wide));

    protected override async Task OnShow(FlowContext context)
    {
        const int best = (int)Difficulties.VeryHard;
        var (skill, wins) = (Races.Progress.SkillLevel, Races.Progress.WinsAtRank);
        bool isBest = skill >= best;
        int needed = isBest ? 1 : Races.GetWinsForNextRank(), from = isBest ? best - 1 : skill;
        m_maxLevelState.Active = isBest;
        m_matchesProgress.Active = !isBest;
        TextIn(m_matchesProgress).SetText(ProgressText(wins, needed));
        m_progressBar.SnapToProgress(isBest ? 1 : (float)wins / needed);
        TextIn(m_currentLevel).SetText(RaceRanks.Name(m_mode, from));
        TextIn(m_nextLevel).SetText(RaceRanks.Name(m_mode, from + 1));
        RaceRanks.ShowRosette(m_currentRosette, from);
        RaceRanks.ShowRosette(m_nextRosette, from + 1);
        Races.GetStars(null, out int achieved, out int total);
        TextIn(m_totalStarCountText).UpdateParameters(achieved, total);
        await base.OnShow(context);
    }

    static Box Rank(Box rosette, Box name) => new("Rank")
    {
        new Column { Spacing = Gap.Hair, Alignment = Align.Bottom }, rosette, name,
    };

    static LocaliseSmartText TextIn(Box text) => text.Get<LocaliseSmartText>()!;
}
