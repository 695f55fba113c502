using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>How far it is to the next rank.</summary>
sealed class FlagChaseRankInfoPopup : HxWindow
{
    readonly Box m_currentLevel = Ui.Heading(Words.Of("flags.rank.easy"), TextSize.Heading, Palette.InkSoft),
        m_nextLevel = Ui.Heading(Words.Of("flags.rank.medium"), TextSize.Heading, Palette.Leather),
        m_matchesProgress = Ui.Text(Words.Of("flags.rank.progress", 0, 4)), m_maxLevelState = Ui.Text(Words.Of("flags.rank.best")),
        m_totalStarCountText = Ui.Label(Words.Of("barrels.rank.stars", 0, 0), TextSize.Small, colour: Palette.InkSoft), m_bar;
    readonly LerpingProgressBarUI m_progressBar;

    FlagChaseRankInfoPopup()
    {
        m_bar = Ui.Progress(out m_progressBar, "brass");
        m_bar.Add(new LayoutElement { Preferred = new(620, 22) });
    }

    [Scene("FlagChaseRankInfoPopup")]
    static void Build(Scene scene)
    {
        var popup = new FlagChaseRankInfoPopup();
        scene.AddPopup(popup, Ui.Popup("barrels.rank.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                popup.m_currentLevel, Ui.Icon("rosette", 110), popup.m_nextLevel,
            },
            popup.m_bar, popup.m_matchesProgress, popup.m_maxLevelState, popup.m_totalStarCountText,
        ],
        [Ui.MainButton(Words.Of("BUTTON_OK"), popup.Close, "OK")], Ui.Wide));
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("FlagChaseRankInfoPopup");

    protected override async Task OnShow(FlowContext context)
    {
        var model = GameState.Instance.FlagChasesModel;
        const int best = (int)Difficulties.VeryHard;
        bool isBest = model.SkillLevel >= best;
        int needed = isBest ? 1 : FlagChaseManager.GetWinsForNextRank(), from = isBest ? best - 1 : model.SkillLevel;
        m_maxLevelState.Active = isBest;
        m_matchesProgress.Active = !isBest;
        Say(m_matchesProgress).UpdateParameters(model.WinsAtRank, needed);
        m_progressBar.SnapToProgress(isBest ? 1 : (float)model.WinsAtRank / needed);
        Say(m_currentLevel).SetText(FlagRanks.OfSkill(from));
        Say(m_nextLevel).SetText(FlagRanks.OfSkill(from + 1));
        FlagChaseManager.Instance.GetStarsForCourses(BalancingManager.Get<FlagChaseTable>().Rows, out int achieved, out int total);
        Say(m_totalStarCountText).UpdateParameters(achieved, total);
        await base.OnShow(context);
    }

    static LocaliseSmartText Say(Box text) => text.Get<LocaliseSmartText>()!;
}
