using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>The player has a better rank.</summary>
abstract class ARaceLevelUpScreen(GameMode mode) : HxWindow
{
    readonly Box m_previousLevel = Ui.Heading(RaceRanks.Name(mode, 0), TextSize.Heading, Palette.InkSoft),
        m_newLevel = Ui.Heading(RaceRanks.Name(mode, 1), TextSize.Title, Palette.Leather);

    protected abstract ARaceModel Progress { get; }

    public void Continue() => Close();

    protected static void Add(Scene scene, ARaceLevelUpScreen screen, string body) =>
        scene.AddPopup(screen, Ui.Popup("barrels.rank_up.title",
        [
            new Box("Ranks")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre },
                screen.m_previousLevel, Ui.Icon("arrow-right", 48), Ui.Icon("rosette", 120), screen.m_newLevel,
            },
            Ui.Text(Words.Of(body)),
        ],
        [Ui.MainButton(Words.Of("core.continue"), screen.Continue, "Continue")], Ui.Wide));

    protected override async Task OnShow(FlowContext context)
    {
        int level = Progress.SkillLevel;
        m_previousLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(mode, level - 1));
        m_newLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(mode, level));
        await base.OnShow(context);
    }
}
