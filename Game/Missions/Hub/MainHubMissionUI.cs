using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>A button in the main hub that opens the current story mission, or the daily missions while there is none to do.</summary>
sealed class MainHubMissionUI : Component
{
    const string Title = "main_hub.mission_ui.daily_title", Left = "main_hub.mission_ui.daily_desc",
        NothingLeft = "main_hub.mission_ui.daily_desc_completed";
    const float PictureSize = 72;

    readonly StoryMissionComposite m_storyMissionComposite = new();
    readonly NPCPortraitSetupComposite m_npcPortraitComposite = new();
    /// <summary>Shows the current objective of the mission.</summary>
    readonly MissionObjectiveComposite m_objectiveComposite = new();
    readonly HxButton m_continueButton;
    SceneObject m_storyMissionUI = null!, m_objectiveUI = null!, m_dailyMissionUI = null!, m_dailyProgressUI = null!, m_arrow = null!;
    Box m_next = null!;
    LocaliseSmartText m_chapterNumText = null!, m_dailyMissionProgressText = null!;
    ImageSlicedFilled m_dailyProgress = null!;
    ActiveUI m_activeUI;

    enum ActiveUI { StoryMission, DailyMission }

    MainHubMissionUI() => m_continueButton = new() { Config = ButtonLook.Config, Type = ButtonLook.Plate, Clicked = ButtonOnClick };

    public static Box Build(out MainHubMissionUI mission)
    {
        var card = mission = new();
        return new("Mission")
        {
            card, card.m_continueButton,
            new Row { Padding = Gap.Base, Spacing = Gap.Base, Alignment = Align.Left },
            // This is the strongest highlight at the main hub, because the story continues here.
            new Box("Next") { new LayoutElement { LeaveOut = true }, Skin.Ring("card", "chosen") }.As(out card.m_next),
            card.Story(), card.Daily(),
            (card.m_arrow = new Box("Arrow")
            {
                new LayoutElement { Min = new(36), Preferred = new(36) }, Skin.Picture(Skin.LineIcon("arrow-right"), Palette.CreamSoft),
                new MirrorForRtl(),
            }),
        };
    }

    public void RefreshUI()
    {
        var story = StoryManager.Instance;
        const string main = StoryManager.MAIN_STORYLINE_ID;
        if (!story.HasCompletedAllAvailableMissions(main) && story.GetCurrentMission(main) is { } mission
            && story.IsMissionUnlocked(mission) && story.AreCurrentObjectivesUnlocked(main))
        {
            RefreshStoryMissionUI(mission);
            return;
        }
        DailyMissionsManager.Instance.GetNumberOfDailyObjectivesCompleted(out int completed, out int objectiveCount);
        RefreshDailyMissionUI(Math.Max(completed, 0), objectiveCount);
    }

    public void RefreshStoryMissionUI(StoryMission mission)
    {
        Switch(ActiveUI.StoryMission);
        m_chapterNumText.SetText(Words.Of("main_hub.mission_ui.chapter", mission.ChapterNum));
        m_storyMissionComposite.Show(mission);
        m_npcPortraitComposite.Show(mission.CharacterSetup);
        ShowButton(true);
        StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out _, out var objective);
        m_objectiveUI.Active = objective?.MissionID == mission.MissionID;
        if (m_objectiveUI.Active) m_objectiveComposite.Show(objective!);
    }

    public void RefreshDailyMissionUI(int completed, int objectiveCount)
    {
        Switch(ActiveUI.DailyMission);
        bool isOpen = DailyMissionsManager.Instance.IsDailyMissionsUnlocked(), isLeft = completed < objectiveCount;
        Owner.Active = isOpen;
        m_dailyMissionProgressText.SetText(Words.Of(isLeft ? Left : NothingLeft, completed, objectiveCount));
        m_dailyProgressUI.Active = isLeft;
        m_dailyProgress.FillAmount = objectiveCount > 0 ? (float)completed / objectiveCount : 0;
        ShowButton(isLeft);
    }

    public void ButtonOnClick() =>
        FlowManager.Instance.Trigger(m_activeUI == ActiveUI.StoryMission ? "StoryHubScreen" : "DailyMissionsScreen");

    void Switch(ActiveUI active)
    {
        m_activeUI = active;
        Owner.Active = true;
        m_storyMissionUI.Active = active == ActiveUI.StoryMission;
        m_dailyMissionUI.Active = active == ActiveUI.DailyMission;
    }

    void ShowButton(bool shows) => m_continueButton.Interactable = m_arrow.Active = m_next.Active = shows;

    /// <summary>The name of the mission, and the character who presents it.</summary>
    Box Story()
    {
        var chapter = Ui.Label(Words.Of("main_hub.mission_ui.chapter", 0), TextSize.Small, Align.Left, MissionLook.Story.Colour);
        m_chapterNumText = chapter.Get<LocaliseSmartText>()!;
        var name = Ui.Heading(Words.Of(""), TextSize.Heading, Palette.Cream);
        Ui.Place(name, Align.Left);
        name.Add(new StoryMissionNameUI(name.Get<LocaliseSmartText>()!));
        var next = Ui.Text("", TextSize.Small, Align.Left, Palette.Cream);
        next.Add(new MissionObjectiveDescUI(next.Get<ASmartText>()!));
        m_objectiveUI = next;
        var box = new Box("Story")
        {
            new LayoutElement { Flexible = new(1, -1) },
            new Row { Spacing = Gap.Base, Alignment = Align.Left },
            m_storyMissionComposite, m_npcPortraitComposite, m_objectiveComposite,
            NPCPortraitUI.Build(PictureSize),
            Lines(chapter, name, next),
        };
        m_storyMissionUI = box;
        return box;
    }

    Box Daily()
    {
        var progress = Ui.Text(Words.Of(Left, 0, 0), TextSize.Small, Align.Left, Palette.CreamSoft);
        m_dailyMissionProgressText = progress.Get<LocaliseSmartText>()!;
        var title = Ui.Heading(Words.Of(Title), TextSize.Heading, Palette.Cream);
        Ui.Place(title, Align.Left);
        var bar = Ui.Progress(0, out m_dailyProgress, MissionLook.Daily.Fill, "groove");
        m_dailyProgressUI = bar;
        var box = new Box("Daily")
        {
            new LayoutElement { Flexible = new(1, -1) },
            new Row { Spacing = Gap.Base, Alignment = Align.Left },
            Ui.Portrait(MissionLook.Daily.Icon, PictureSize, "linen"),
            Lines(title, bar, progress),
        };
        m_dailyMissionUI = box;
        return box;
    }

    static Box Lines(params IEnumerable<SceneObject> lines) => new("Words")
    {
        new LayoutElement { Flexible = new(1, -1) },
        new Column { Spacing = Gap.Hair, Alignment = Align.TopLeft, Expands = Axis.Width },
        lines,
    };
}
