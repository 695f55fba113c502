using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The player has a better rank, and with it other courses.</summary>
sealed class BarrelRacingLevelUpScreen : HxWindow
{
    readonly Box m_previousLevel = Ui.Heading(Words.Of("race.rank.easy", 4), TextSize.Title, Palette.InkSoft),
        m_newLevel = Ui.Heading(Words.Of("race.rank.easy", 3), TextSize.Display, Palette.Leather);

    [Scene("BarrelRacingLevelUpScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingLevelUpScreen { OnLoadStab = UiSounds.LevelUp };
        scene.AddPopup(screen, Ui.Popup("barrels.rank_up.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                screen.m_previousLevel, Ui.Icon("arrow-right", 48), Ui.Icon("rosette", 140), screen.m_newLevel,
            },
            Ui.Text(Words.Of("barrels.rank_up.body")),
        ],
        [Ui.MainButton(Words.Of("core.continue"), screen.Continue, "Continue")], Ui.Wide));
    }

    [Tour("BarrelRacingLevelUpScreen")]
    static object? OneUp()
    {
        GameState.Instance.BarrelRacingModel.SkillLevel = 1;
        return null;
    }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("BarrelRacingLevelUpScreen");

    public void Continue() => Close();

    protected override async Task OnShow(FlowContext context)
    {
        int level = GameState.Instance.BarrelRacingModel.SkillLevel;
        m_previousLevel.Get<LocaliseSmartText>()!.SetText(BarrelRanks.Name(4 - level, 5 - level));
        m_newLevel.Get<LocaliseSmartText>()!.SetText(BarrelRanks.Name(3 - level, 4 - level));
        await base.OnShow(context);
    }
}
