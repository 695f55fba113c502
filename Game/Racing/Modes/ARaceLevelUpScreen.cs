using Quorvik.TreeFlowManager;

/// <summary>Shows a new rank, with the player on the horse and a rosette in the rank's colour.</summary>
/// <param name="poster">The ID of the poster with both.</param>
abstract class ARaceLevelUpScreen(GameMode mode, string poster) : HxWindow
{
    const float PosterWidth = 390, PosterHeight = 520, RosetteSize = 200, TextWidth = 560;

    readonly PosterUI m_poster = new() { ProfileSize = PortraitSizes.Poster };
    readonly Box m_rosette = RaceRanks.Rosette(RosetteSize);
    readonly Box m_previousLevel = Ui.Heading(RaceRanks.Name(mode, 0), TextSize.Heading, Palette.InkSoft),
        m_newLevel = Ui.Heading(RaceRanks.Name(mode, 1), TextSize.Display, Palette.Leather);

    protected override bool IsForReading => true;

    protected abstract ARaceModel Progress { get; }

    public void Continue() => Close();

    protected static void Add(Scene scene, ARaceLevelUpScreen screen, string body) =>
        scene.AddPopup(screen, Ui.Popup("barrels.rank_up.title",
        [
            new Box("Sides")
            {
                new Row { Spacing = Gap.Wide, Alignment = Align.Centre },
                new Box("Frame")
                {
                    Skin.Surface("card"), new LayoutElement { Min = new(PosterWidth, PosterHeight), Flexible = Vector2.Zero },
                    new Box("Poster", Pin.Fill(Gap.Tight)) { screen.m_poster },
                },
                new Box("Ranks")
                {
                    new LayoutElement { Preferred = new(TextWidth, -1) },
                    new Column { Spacing = Gap.Tight, Alignment = Align.Centre, Expands = Axis.Width },
                    new Box("Rosette") { new Row { Alignment = Align.Centre }, screen.m_rosette },
                    screen.m_previousLevel, screen.m_newLevel, Ui.Text(Words.Of(body)),
                },
            },
        ],
        [Ui.MainButton(Words.Of("core.continue"), screen.Continue, "Continue")], Ui.Wide));

    protected override async Task OnShow(FlowContext context)
    {
        int level = Progress.SkillLevel;
        m_previousLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(mode, level - 1));
        m_newLevel.Get<LocaliseSmartText>()!.SetText(RaceRanks.Name(mode, level));
        RaceRanks.ShowRosette(m_rosette, level);
        if (PlayerHorseManager.Instance.GetCurrentRidingHorse() is { } horse)
            m_poster.Show(new(poster, PosterGenerator.Instance.VisualDatabase.GetPosterSetPreset(poster), GameState.Instance.PlayerAvatar,
                horse));
        await base.OnShow(context);
    }
}
