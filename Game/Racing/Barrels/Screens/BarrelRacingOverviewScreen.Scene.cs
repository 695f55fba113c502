using Quorvik.Tutorial;
using Quorvik.UI;

/// <summary>On the left the course, on the right who rides it.</summary>
sealed partial class BarrelRacingOverviewScreen
{
    const float PictureWidth = 500, PosterWidth = 450, PosterHeight = 600;

    readonly BarrelRaceComposite m_barrelRaceComposite = new();
    readonly HorseModelComposite m_playerHorseComposite = new();
    readonly NPCChallengerDataComposite m_npcChallengerDataComposite = new();
    readonly NPCChallengerStarGoalUI m_challengerStarsUI;
    readonly CommunityCoursePanel m_event;
    readonly Box m_startBarrelRacingButton, m_subLockedButton, m_selectAvailableHorseUI, m_somebodyUI;
    readonly ExpectedRewardsUI m_rewards;
    /// <summary>Both of them, as they will ride in.</summary>
    readonly PosterUI m_poster = new() { ProfileSize = PortraitSizes.Poster };

    BarrelRacingOverviewScreen()
    {
        m_startBarrelRacingButton = Ui.Button(Words.Of("barrels.overview.ride"), OnPlayPressed, "Play", "horseshoe", ButtonLook.Main);
        m_startBarrelRacingButton.Add(new LayoutElement { Min = new(320, 72) });
        m_startBarrelRacingButton.Add(new TutorialTarget("BarrelRacingOverview.Ride"));
        m_subLockedButton = Ui.Button(Words.Of("barrels.overview.members"), OnSubUpsellPressed, "Members", "membership", ButtonLook.Main);
        m_selectAvailableHorseUI = new("No horse")
        {
            Skin.Surface("mat", "straw"), new Row { Padding = new(Gap.Base, Gap.Tight), Spacing = Gap.Tight, Alignment = Align.Centre },
            Ui.Icon("unavailable", 36), Ui.Text(Words.Of("barrels.overview.no_horse"), TextSize.Small),
        };
        var name = Ui.Heading("", TextSize.Title);
        name.Add(new HorseNameUI(name.Get<ASmartText>()!));
        Challenge = NPCChallengerStarGoalUI.Build(out m_challengerStarsUI);
        m_event = new(OpenClosetScreen);
        Rewards = ExpectedRewardsUI.Build(out m_rewards);
        m_somebodyUI = new("Horse")
        {
            m_playerHorseComposite, new Column { Spacing = Gap.Tight, Alignment = Align.Top },
            new Box("Frame")
            {
                Skin.Surface("card"), new LayoutElement { Min = new(PosterWidth, PosterHeight), Flexible = Vector2.Zero },
                new Box("Poster", Pin.Fill(Gap.Tight)) { m_poster },
            },
            name, ActiveTraitsUI.BuildList(HorseTraitsManager.TraitActiveContext.BarrelRacing),
        };
    }

    Box Rewards { get; }
    Box Challenge { get; }

    [Scene("BarrelRacingOverviewScreen")]
    static void Build(Scene scene)
    {
        var screen = new BarrelRacingOverviewScreen { MenuFrameState = RaceFrame.AroundChoice };
        var course = new Box("Course")
        {
            new LayoutElement { Flexible = new(1, 1) },
            screen.m_barrelRaceComposite, screen.m_npcChallengerDataComposite, new Column { Spacing = Gap.Tight, Alignment = Align.Top },
            new Box("Way")
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Centre }, BarrelCards.Picture(PictureWidth),
                new Box("About")
                {
                    new Column { Spacing = Gap.Base, Alignment = Align.Centre },
                    BarrelCards.Name(TextSize.Title), BarrelCards.Facts(), BarrelCards.Best(), screen.Challenge,
                },
            },
            screen.Rewards, screen.m_event.Panel,
        };
        scene.AddPage(screen, "barrels.title", Ui.Page(
        [
            new Box("Sides")
            {
                new LayoutElement { Flexible = new(1, 1) }, new Row { Spacing = Gap.Wide, Alignment = Align.Top }, course,
                new Box("Rider")
                {
                    new LayoutElement { Flexible = new(1, 1) }, new Column { Spacing = Gap.Tight, Alignment = Align.Top },
                    screen.m_somebodyUI, screen.m_selectAvailableHorseUI,
                    Ui.Button(Words.Of("barrels.overview.other_horse"), screen.SelectHorseOnClick, "Other horse", "horse"),
                },
            },
        ],
        screen.m_startBarrelRacingButton, screen.m_subLockedButton));
    }

    [Tour("BarrelRacingOverviewScreen", From = "BarrelRacingSelectScreen")]
    internal static object? BaleWaltz()
    {
        Races.SetCurrentRace(new(BalancingManager.Get<BarrelRacesTable>().Get("bale_waltz")!), validate: false);
        return null;
    }
}
