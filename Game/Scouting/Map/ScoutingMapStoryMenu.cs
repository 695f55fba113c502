using Quorvik.UI;

/// <summary>The card of a place where a mission of the story continues.</summary>
sealed class ScoutingMapStoryMenu : AScoutingMapContextMenu
{
    const string Storyline = StoryManager.MAIN_STORYLINE_ID;

    PointOfInterest? m_poi;

    public required StoryMissionComposite StoryMissionComposite { get; init; }
    public required MissionObjectiveComposite MissionObjectiveComposite { get; init; }
    public required APlayerTaskMissionObjectiveComposite PlayerTaskMissionObjectiveComposite { get; init; }

    public static Box Build(out ScoutingMapStoryMenu menu)
    {
        var (mission, objective, task) = (new StoryMissionComposite(), new MissionObjectiveComposite(),
            new APlayerTaskMissionObjectiveComposite());
        var title = Ui.Heading(Words.Of("scouting.story_point"), TextSize.Title);
        var about = Ui.Text(Words.Of(""), colour: Palette.InkSoft);
        var sentence = Ui.Label("");
        sentence.Add(new MissionObjectiveDescUI(sentence.Get<ASmartText>()!));
        menu = new()
        {
            StoryMissionComposite = mission, MissionObjectiveComposite = objective, PlayerTaskMissionObjectiveComposite = task,
        };
        return ScoutingMapCards.Card("Story point", menu, new Box("Mission")
        {
            mission, objective, task, new StoryMissionNameUI(title.Get<LocaliseSmartText>()!),
            new StoryMissionDescUI(about.Get<LocaliseSmartText>()!),
            new Column { Spacing = Gap.Base, Alignment = Align.Top, Expands = Axis.Width },
            Ui.Portrait("clue", 120, "linen"), title, about, sentence,
            PlayerTaskProgressUI.Build("brass", "track", Palette.Ink),
        });
    }

    public override void Refresh(ScoutScreen scoutScreen, MapIndicator indicator)
    {
        base.Refresh(scoutScreen, indicator);
        m_poi = indicator.Target as PointOfInterest;
        if (m_poi is not { IsStoryPoi: true } || StoryManager.Instance.GetCurrentMission(Storyline) is not { } mission) return;
        int number = GameState.Instance.StoryProgress.GetCurrentObjectiveNum(Storyline);
        StoryMissionComposite.Show(mission);
        if (BalancingManager.Get<MissionObjectiveTable>().GetMissionObjectives(mission.MissionID, number) is [var objective, ..])
            MissionObjectiveComposite.Show(objective);
        if (MissionTasksManager.Instance.GetTasksForMission(mission.MissionID, number) is [var task, ..])
            PlayerTaskMissionObjectiveComposite.Show(task);
    }
}
