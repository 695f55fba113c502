using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;
using Quorvik.UI;

/// <summary>An objective in the list: description, progress and a button that leads to it.</summary>
class StoryHubObjectiveScrollEntryUI : ScrollGridObject
{
    public const float Height = 180;
    const float PictureSize = 120, ButtonsWidth = 250;

    readonly MissionObjectiveComposite m_objectiveComposite = new();
    readonly APlayerTaskMissionObjectiveComposite m_missionTaskComposite = new();
    readonly List<SceneObject> m_completedUI = [], m_currentUI = [], m_futureUI = [], m_lockedUI = [];
    readonly SceneObject m_lockedGoButton, m_goButtonUI, m_recapButton, m_separator, m_infoUI;
    readonly LocaliseSmartText m_lockedText;
    MissionObjective? m_objective;
    APlayerTaskMissionObjective? m_objectiveTask;

    /// <summary>The state Claimed is only used for daily missions.</summary>
    public enum State { Completed, Current, Future, Claimed, Locked }

    protected StoryHubObjectiveScrollEntryUI()
    {
        HorizontalAnchor = Anchor.ExpandSize;
        m_goButtonUI = Ui.Button(Words.Of("story.hub.objective_list.go_button"), GoOnClick, "Go");
        m_lockedGoButton = Ui.Button(Words.Of("story.hub.objective_list.go_button"), LockedGoOnClick, "Learn");
        m_recapButton = Ui.Button(Words.Of("story.hub.objective_list.recap"), RecapOnClick, "Again", type: ButtonLook.Quiet);
        m_infoUI = Ui.IconButton("info", InfoOnClick, "Read all", ButtonLook.Quiet);
        m_separator = new Box("Line", Pin.Along(Side.Bottom, 3))
        {
            new Image { Colour = Palette.LakeLight with { A = 0.6f }, TakesPointers = false },
        };
        var locked = Ui.Text(Words.Of("core.player_level_with_icon", 0), TextSize.Small, Align.Left, Palette.InkSoft);
        m_lockedText = locked.Get<LocaliseSmartText>()!;
        m_lockedUI.Add(locked);
    }

    public static SceneObject Build() => new StoryHubObjectiveScrollEntryUI().Line();

    /// <summary>Opens the screen where the objective can be done; hidden when it is complete.</summary>
    public SceneObject GoButton => m_goButtonUI;
    protected MissionObjective Objective => m_objective!;
    protected APlayerTaskMissionObjective? ObjectiveTask => m_objectiveTask;

    public virtual void Init(MissionObjective objective, APlayerTaskMissionObjective? task, State state, bool showSeparator)
    {
        (m_objective, m_objectiveTask) = (objective, task);
        Owner.Name = objective.ObjectiveID;
        m_objectiveComposite.Show(objective);
        if (task != null) m_missionTaskComposite.Show(task);
        m_completedUI.SetActive(state == State.Completed);
        m_currentUI.SetActive(state == State.Current);
        m_futureUI.SetActive(state == State.Future);
        m_lockedUI.SetActive(state == State.Locked);
        m_lockedGoButton.Active = false;
        if (state == State.Locked) ShowLock(objective);
        m_recapButton.Active = state == State.Completed && MissionTasksManager.GetObjectiveDef(objective.ObjectiveID) is TalkObjective;
        m_goButtonUI.Active = task?.IsComplete() == false;
        m_goButtonUI.Name = $"Go {objective.ObjectiveID}";
        if (m_goButtonUI.Active) SetLabel(m_goButtonUI, MissionTasksManager.GetDeepLinkDescription(objective));
        m_separator.Active = showSeparator;
        m_infoUI.Active = MissionTasksManager.Instance.DescNeedsInfoPopup(objective);
    }

    public virtual void GoOnClick()
    {
        StoryManager.Instance.LastSelectedMissionObjective = m_objectiveTask;
        DailyMissionsManager.Instance.LastSelectedMissionObjective = null;
        LeadToObjective();
    }

    protected void LeadToObjective() => GameHUD.LeadOn(() => MissionTasksManager.MissionObjectiveGoDeeplink(m_objective!));

    public void RecapOnClick() => LeadToObjective();

    public void LockedGoOnClick()
    {
        if (MissionTasksManager.GetLessonScreen(m_objective!) is { } lesson)
            FlowManager.Instance.Trigger(lesson, true, HxFlowManager.TRANSITION_LOADING_SCREEN);
        else Log.Error(LogID.UI, "Unhandled locked Go button mission objective type. ObjectiveID: {0}", m_objective!.ObjectiveID);
    }

    public void InfoOnClick() => MissionTaskDetailsPopup.Launch(m_objectiveTask, m_objective!);

    /// <summary>Builds the row: description, progress, reward and buttons.</summary>
    protected Box Line(SceneObject? reward = null, params IEnumerable<SceneObject> buttons)
    {
        var sentence = Ui.Label("", TextSize.Heading, Align.Left);
        sentence.Add(new MissionObjectiveDescUI(sentence.Get<ASmartText>()!));
        sentence.Add(new LayoutElement { Flexible = new(1, -1) });
        var progress = PlayerTaskProgressUI.Build("brass", "track", Palette.Ink);
        m_currentUI.Add(progress);
        return new("Objective", Pin.At(Align.Centre, 1000, Height))
        {
            this, m_objectiveComposite, m_missionTaskComposite,
            new Box("Line", Pin.Fill(new(0, Gap.Tight)))
            {
                new Row { Spacing = Gap.Roomy, Alignment = Align.Left },
                MissionObjectiveIconUI.Build(PictureSize),
                new Box("Words")
                {
                    new LayoutElement { Flexible = new(1, -1) },
                    new Column { Spacing = Gap.Tight, Alignment = Align.Left, Expands = Axis.Width },
                    new Box("What") { new Row { Spacing = Gap.Tight, Alignment = Align.Left }, sentence, m_infoUI },
                    progress, m_lockedUI, FurtherElements(),
                },
                reward,
                new Box("Buttons")
                {
                    new LayoutElement { Min = new(ButtonsWidth, -1), Preferred = new(ButtonsWidth, -1) },
                    new Column { Alignment = Align.Centre, Expands = Axis.Width }, m_goButtonUI, m_lockedGoButton, m_recapButton, buttons,
                },
            },
            m_separator,
        };
    }

    /// <summary>Further elements below the description.</summary>
    protected virtual IEnumerable<SceneObject> FurtherElements()
    {
        var done = Note("tick", "missions.done", Palette.Good);
        m_completedUI.Add(done);
        return [done];
    }

    protected static Box Note(string icon, string key, Colour colour) => new("Note")
    {
        new Row { Spacing = Gap.Tight, Alignment = Align.Left },
        new Box("Sign") { new LayoutElement { Preferred = new(28) }, Skin.Picture(Skin.LineIcon(icon), colour) },
        Ui.Label(Words.Of(key), TextSize.Small, Align.Left, colour),
    };

    static void SetLabel(SceneObject button, string key) => button.Get<HxButton>()!.SetContent(new SuperButtonLocalisedText(key));

    /// <summary>Shows the first requirement that isn't met. If it is a tutorial, a button leads there.</summary>
    void ShowLock(MissionObjective objective)
    {
        var reason = MissionTasksManager.GetLockReason(objective);
        if (!reason.IsValid())
        {
            Log.Error(LogID.UI, "Unhandled locked mission objective type. ObjectiveID: {0}", objective.ObjectiveID);
            return;
        }
        m_lockedText.SetText(reason);
        string button = reason.Key switch
        {
            MissionTasksManager.FlagLessonsFirst => "core.deeplink_flag_chase",
            MissionTasksManager.BarrelLessonsFirst => "core.deeplink_barrel_racing",
            _ => "",
        };
        m_lockedGoButton.Active = button.Length > 0;
        if (m_lockedGoButton.Active) SetLabel(m_lockedGoButton, button);
    }
}
