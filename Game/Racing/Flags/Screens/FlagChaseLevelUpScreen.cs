using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The player has a better rank, and with it better rivals.</summary>
sealed class FlagChaseLevelUpScreen : HxWindow
{
    readonly Box m_previousLevel = Ui.Heading(Words.Of("flags.rank.easy"), TextSize.Heading, Palette.InkSoft),
        m_newLevel = Ui.Heading(Words.Of("flags.rank.medium"), TextSize.Title, Palette.Leather);

    [Scene("FlagChaseLevelUpScreen")]
    static void Build(Scene scene)
    {
        var screen = new FlagChaseLevelUpScreen { OnLoadStab = UiSounds.LevelUp };
        scene.AddPopup(screen, Ui.Popup("barrels.rank_up.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                screen.m_previousLevel, Ui.Icon("arrow-right", 48), Ui.Icon("rosette", 120), screen.m_newLevel,
            },
            Ui.Text(Words.Of("flags.rank_up.body")),
        ],
        [Ui.MainButton(Words.Of("core.continue"), screen.Continue, "Continue")], Ui.Wide));
    }

    [Tour("FlagChaseLevelUpScreen")]
    static object? OneUp()
    {
        GameState.Instance.FlagChasesModel.SkillLevel = 1;
        return null;
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("FlagChaseLevelUpScreen");

    public void Continue() => Close();

    protected override async Task OnShow(FlowContext context)
    {
        int level = GameState.Instance.FlagChasesModel.SkillLevel;
        m_previousLevel.Get<LocaliseSmartText>()!.SetText(FlagRanks.OfSkill(level - 1));
        m_newLevel.Get<LocaliseSmartText>()!.SetText(FlagRanks.OfSkill(level));
        await base.OnShow(context);
    }
}
