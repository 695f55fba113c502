using Quorvik.TreeFlowManager;

/// <summary>
/// Shows a horse that returns from the stable hand: it walks in, the stable hand comments on it, and the gained bond XP are shown.
/// </summary>
sealed class StableHandSummaryScreen : HxWindow<StableHandSummaryScreen.ContextData>
{
    const float NewsWidth = 960;

    readonly List<HorseModelComposite> m_horseModelComposite = [new()];
    readonly NPCPortraitSetupComposite m_portraitSetupComposite = new();
    readonly Box m_titleText = Ui.Heading(Words.Of(""), TextSize.Title),
        m_xpGainedText = Ui.Heading(Words.Of("bonding.summary.xp", 0), TextSize.Heading),
        m_speechBubbleText = Ui.Text(Words.Of(""), place: Align.Left);
    readonly Box m_doneButton, m_levelUpButton, m_levels;
    readonly HorseBondScrollGrid m_scrollGrid;
    readonly string[] m_speechBubbleLevelUpTextOptions = [.. Lines("full")], m_speechBubbleTextOptions = [.. Lines("back")];
    PlayerHorseModel m_playerHorse = null!;

    public sealed record ContextData(PlayerHorseModel PlayerHorse, int XPGained);

    StableHandSummaryScreen()
    {
        m_doneButton = Ui.Button(Words.Of("bonding.summary.done"), OnDonePressed, "Done");
        m_levelUpButton = Ui.MainButton(Words.Of("bonding.summary.level_up"), OnLevelUpPressed, "To her gift");
        m_levels = HorseBondScrollGrid.Build(out m_scrollGrid);
    }

    [Scene("StableHandSummaryScreen")]
    static void Build(Scene scene)
    {
        var screen = new StableHandSummaryScreen { MusicType = AudioManager.MusicTypes.MainHub };
        var bubble = new Box("Balloon")
        {
            new LayoutElement { Flexible = Vector2.Zero }, Skin.Surface("balloon"),
            new Column { Padding = Gap.Roomy, Alignment = Align.Centre, Expands = Axis.Width }, screen.m_speechBubbleText,
        };
        scene.AddPage(screen, "bonding.summary.header", Ui.Page(
        [
            new Box("Home again")
            {
                new LayoutElement { Flexible = new(-1, 1) },
                screen.m_horseModelComposite[0], new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                HorsePicture.Live(new(430, 420)),
                new Box("News")
                {
                    new LayoutElement { Min = new(NewsWidth, -1) },
                    new Column { Spacing = Gap.Base, Alignment = Align.Centre, Expands = Axis.Width },
                    screen.m_titleText, screen.m_xpGainedText,
                    new Box("Dorin")
                    {
                        screen.m_portraitSetupComposite, new Row { Spacing = Gap.Base, Alignment = Align.Centre }, NPCPortraitUI.Build(170),
                        bubble,
                    },
                    Ui.Buttons(screen.m_doneButton, screen.m_levelUpButton),
                },
            },
            screen.m_levels,
        ]));
    }

    [Tour("StableHandSummaryScreen")]
    static object Ridden() => new ContextData(PlayerHorseManager.Instance.GetCurrentRidingHorse()!, 60);

    public static void Launch(PlayerHorseModel playerHorse, int xpGained) =>
        FlowManager.Instance.ReliableTriggerWithContext("StableHandSummaryScreen", new ContextData(playerHorse, xpGained));

    public void OnDonePressed() => Close();

    public void OnLevelUpPressed()
    {
        Close();
        HorseBondLevelPopup.Launch(m_playerHorse);
    }

    protected override Task Fill(ContextData context)
    {
        m_playerHorse = context.PlayerHorse;
        foreach (var composite in m_horseModelComposite) composite.Show(m_playerHorse);
        m_portraitSetupComposite.Show(StableHandPortraits.Welcoming);
        bool isFull = BondingManager.ReachMaxXPForLevel(m_playerHorse);
        SetText(m_titleText, isFull ? "bonding.bond_progress_results.enough_xp" : "bonding.bond_progress_results.not_enough_xp",
            m_playerHorse.HorseName);
        m_scrollGrid.RefreshUI(m_playerHorse);
        m_scrollGrid.ScrollToLevel(Math.Clamp(m_playerHorse.BondLevel + 1, 0, BalancingManager.Get<BondLevelDefTable>().GetMaxLevel()));
        SetText(m_xpGainedText, "bonding.summary.xp", Utils.GetNumberString(context.XPGained));
        string[] lines = isFull ? m_speechBubbleLevelUpTextOptions : m_speechBubbleTextOptions;
        SetText(m_speechBubbleText, lines[Quorvik.Core.Chance.Random.Next(lines.Length)], m_playerHorse.HorseName);
        m_doneButton.Get<HxButton>()!.Type = isFull ? ButtonLook.Plain : ButtonLook.Main;
        m_levelUpButton.Active = isFull;
        return Task.CompletedTask;
    }

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        if (Stage.Exists) Stage.Instance.ComeIn();
    }

    static IEnumerable<string> Lines(string kind) => Enumerable.Range(1, 6).Select(number => $"bonding.dorin.{kind}_{number}");
    static void SetText(Box text, string key, params object[] values) => text.Get<LocaliseSmartText>()!.SetText(key, values);
}
