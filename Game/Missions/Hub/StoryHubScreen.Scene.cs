/// <summary>
/// Layout: the list of missions on the left; on the right the selected mission with its character, description and objectives.
/// </summary>
sealed partial class StoryHubScreen
{
    const float ContentsWidth = 520, FaceSize = 230;

    [Scene("StoryHubScreen")]
    static void Build(Scene scene)
    {
        var screen = new StoryHubScreen();
        scene.AddPage(screen, "missions.hub.title", MissionsHubScreen.Page(new Box("Both")
        {
            new Row { Padding = new(Gap.Wide, Gap.Roomy), Spacing = Gap.Wide, Alignment = Align.TopLeft, Expands = Axis.Height },
            screen.Contents(), screen.Mission(),
        }));
    }

    Box Contents()
    {
        var list = StoryHubMissionScrollGrid.Build(out m_missionScrollGrid);
        return new Box("Contents")
        {
            new LayoutElement { Min = new(ContentsWidth, -1), Preferred = new(ContentsWidth, -1), Flexible = new(0, 1) },
            Skin.Surface("well"), new Box("Chapters", Pin.Fill(Gap.Tight)) { list },
        };
    }

    Box Mission()
    {
        var list = StoryHubObjectivesScrollGrid.Build(out m_objectivesScrollGrid);
        list.Add(new LayoutElement { Flexible = new(1, 1) });
        return new Box("Mission")
        {
            new LayoutElement { Flexible = new(1, 1) }, new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
            m_missionComposite, m_rewardItemListComposite, m_portraitComposite, About(), list,
        };
    }

    Box About()
    {
        var name = Left(Ui.Heading(Words.Of(""), TextSize.Display));
        name.Add(new StoryMissionNameUI(name.Get<LocaliseSmartText>()!));
        var about = Ui.Text(Words.Of(""), TextSize.Body + 2, Align.TopLeft);
        about.Add(new StoryMissionDescUI(about.Get<LocaliseSmartText>()!));
        var progress = Ui.Label(Words.Of(""), TextSize.Label, Align.Left, Palette.InkSoft);
        progress.Add(new StoryMissionProgressTextUI(progress.Get<LocaliseSmartText>()!));
        return new("About")
        {
            new Row { Spacing = Gap.Roomy, Alignment = Align.Left },
            NPCPortraitUI.Build(FaceSize),
            new Box("Words")
            {
                new LayoutElement { Flexible = new(1, -1) },
                new Column { Spacing = Gap.Tight, Alignment = Align.TopLeft, Expands = Axis.Width },
                name, about,
                new Box("Pay")
                {
                    new Row { Spacing = Gap.Roomy, Alignment = Align.Left }, progress, RewardLineUI.Build(TextSize.Heading),
                },
            },
        };
    }

    static Box Left(Box heading)
    {
        Ui.Place(heading, Align.Left);
        return heading;
    }

    [Tour("StoryHubScreen", From = "MainHubScreen")]
    static object? Today() => null;
}
