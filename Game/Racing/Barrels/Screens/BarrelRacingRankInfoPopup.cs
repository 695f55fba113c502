using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>How far it is to the next rank.</summary>
sealed class BarrelRacingRankInfoPopup : HxWindow
{
    const int StarsOfWin = BarrelRacingManager.STAR_INCREMENTS_REQUIRED_FOR_WIN / BarrelRacingManager.INCREMENTS_PER_STAR;

    readonly Box m_currentLevel = Rank(Palette.InkSoft), m_nextLevel = Rank(Palette.Leather),
        m_matchesProgress = Ui.Text(Words.Of("barrels.rank.progress", 0, 4, 5)), m_maxLevelState = Ui.Text(Words.Of("barrels.rank.best")),
        m_totalStarCountText = Ui.Label(Words.Of("barrels.rank.stars", 0, 0), TextSize.Small, colour: Palette.InkSoft), m_bar;
    readonly LerpingProgressBarUI m_progressBar;

    BarrelRacingRankInfoPopup()
    {
        m_bar = Ui.Progress(out m_progressBar, "brass");
        m_bar.Add(new LayoutElement { Preferred = new(620, 22) });
    }

    [Scene("BarrelRacingRankInfoPopup")]
    static void Build(Scene scene)
    {
        var popup = new BarrelRacingRankInfoPopup();
        scene.AddPopup(popup, Ui.Popup("barrels.rank.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                popup.m_currentLevel, Ui.Icon("rosette", 110), popup.m_nextLevel,
            },
            popup.m_bar, popup.m_matchesProgress, popup.m_maxLevelState, popup.m_totalStarCountText,
        ],
        [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")]));
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("BarrelRacingRankInfoPopup");

    protected override async Task OnShow(FlowContext context)
    {
        var model = GameState.Instance.BarrelRacingModel;
        bool isBest = model.SkillLevel >= (int)Difficulties.VeryHard;
        int needed = isBest ? 1 : BarrelRacingManager.GetWinsForNextRank(), next = isBest ? 0 : 2 - model.SkillLevel;
        m_maxLevelState.Active = isBest;
        m_matchesProgress.Active = !isBest;
        Say(m_matchesProgress).UpdateParameters(model.WinsAtRank, needed, StarsOfWin);
        m_progressBar.SnapToProgress(isBest ? 1 : (float)model.WinsAtRank / needed);
        Say(m_currentLevel).SetText(BarrelRanks.Name(next + 1, next + 2));
        Say(m_nextLevel).SetText(BarrelRanks.Name(next, next + 1));
        BarrelRacingManager.Instance.GetStarsForCourses(BalancingManager.Get<BarrelRacesTable>().Rows, out int achieved, out int total);
        Say(m_totalStarCountText).UpdateParameters(achieved, total);
        await base.OnShow(context);
    }

    static Box Rank(Colour colour) => Ui.Heading(Words.Of("race.rank.easy", 4), TextSize.Title, colour);
    static LocaliseSmartText Say(Box text) => text.Get<LocaliseSmartText>()!;
}
