using Quorvik.Core.Logging;
using Quorvik.TreeFlowManager;

/// <summary>Shows a storyline with its chapters and missions, and the details of the selected mission.</summary>
sealed partial class StoryHubScreen : HxWindow
{
    public const string MainStoryline = "main";

    readonly StoryMissionComposite m_missionComposite = new();
    readonly RewardItemListComposite m_rewardItemListComposite = new();
    readonly NPCPortraitSetupComposite m_portraitComposite = new();
    readonly List<int> m_expandedChapters = [];
    StoryHubMissionScrollGrid m_missionScrollGrid = null!;
    StoryHubObjectivesScrollGrid m_objectivesScrollGrid = null!;
    string m_storyline = "";
    StoryMission? m_currentlySelectedMission;
    bool m_completedCurrentMission, m_completedObjective, m_shownRewards;

    public static void Launch(string storyline, bool withLoadingScreen) => FlowManager.Instance.ReliableTriggerWithContext("StoryHubScreen",
        storyline, withLoadingScreen, withLoadingScreen ? HxFlowManager.TRANSITION_LOADING_SCREEN : null);

    /// <summary>Whether the screen shows this mission, so that it will present the reward when the player returns to it.</summary>
    public static bool WillShowRewardsOf(StoryMission mission) => Open.OfType<StoryHubScreen>().Any(hub =>
        hub.m_currentlySelectedMission == mission && RewardManager.Instance.GetRewardDef(mission.RewardID) != null);

    /// <summary>Expands or collapses a chapter; the others don't change.</summary>
    public void ChapterOnClick(int chapterNum)
    {
        if (!m_expandedChapters.Remove(chapterNum)) m_expandedChapters.Add(chapterNum);
        InitMissionList();
    }

    public void MissionOnClick(StoryMission mission)
    {
        m_currentlySelectedMission = mission;
        RefreshUI(rebuildMissionList: false);
    }

    protected override SceneObject? FirstSelected => m_objectivesScrollGrid.GoButton ?? base.FirstSelected;

    protected override async Task OnShow(FlowContext context)
    {
        await base.OnShow(context);
        m_storyline = context.UserDataCanCast<string>() ? context.GetUserData<string>() : MainStoryline;
        (m_completedCurrentMission, m_shownRewards) = (false, false);
        WhileShown(() => MissionTasksManager.Instance.OnMissionObjectiveComplete += OnMissionObjectiveComplete, () =>
        {
            if (MissionTasksManager.Exists) MissionTasksManager.Instance.OnMissionObjectiveComplete -= OnMissionObjectiveComplete;
        });
        WhileShown(() => PlayerTaskManager.Instance.OnTaskProgressMade += OnTaskProgressMade, () =>
        {
            if (PlayerTaskManager.Exists) PlayerTaskManager.Instance.OnTaskProgressMade -= OnTaskProgressMade;
        });
        SelectMissionToBeginWith();
        RefreshUI(rebuildMissionList: true);
    }

    /// <summary>Shows the reward of a completed mission, and then selects the next one.</summary>
    protected override async Task OnGainFocus(FlowContext context)
    {
        await base.OnGainFocus(context);
        if (m_completedCurrentMission && !m_shownRewards)
        {
            m_shownRewards = true;
            RefreshUI(rebuildMissionList: false);
            if (RewardOfSelected() is { } reward)
            {
                GenericRewardsPopup.LaunchStoryMissionRewards(reward);
                return;
            }
        }
        if (m_completedCurrentMission)
        {
            (m_completedCurrentMission, m_shownRewards) = (false, false);
            if (StoryManager.Instance.IsCurrentMissionUnlocked(m_storyline))
            {
                m_currentlySelectedMission = StoryManager.Instance.GetCurrentMission(m_storyline);
                // Otherwise the first mission of a chapter would be selected but not visible in the list.
                if (m_currentlySelectedMission is { ChapterNum: var chapter } && !m_expandedChapters.Contains(chapter))
                    m_expandedChapters.Add(chapter);
                InitMissionList();
            }
        }
        RefreshUI(rebuildMissionList: false);
        if (!m_completedObjective) return;
        // The button that was pressed disappeared with its task. A press too many must not press the next one.
        m_completedObjective = false;
        Focus.Rest();
    }

    protected override async Task OnHide(FlowContext context)
    {
        await base.OnHide(context);
        MenuFrameOverlay.Instance?.ClearLeaveScreenTriggerOverride();
        if (!m_completedCurrentMission || m_shownRewards) return;
        // The popup that would animate the amounts won't be shown, so the counters are released here.
        MenuFrameOverlay.Instance?.SuppressFrameAmountUpdates(false);
        MenuFrameOverlay.Instance?.SuppressXPUpdates(false);
    }

    /// <summary>When the current mission is locked, the last one of the previous chapter is selected.</summary>
    void SelectMissionToBeginWith()
    {
        var current = StoryManager.Instance.GetCurrentMission(m_storyline);
        if (current != null && !StoryManager.Instance.IsMissionUnlocked(current))
            current = BalancingManager.Get<StoryMissionTable>().GetStorylineMissions(m_storyline)
                .FindLast(mission => mission.ChapterNum == current.ChapterNum - 1) ?? current;
        m_currentlySelectedMission = current;
        m_expandedChapters.Clear();
        if (current != null) m_expandedChapters.Add(current.ChapterNum);
        else Log.Error(LogID.STORY, "Storyline has no missions: {0}", m_storyline);
    }

    void InitMissionList() => m_missionScrollGrid.Init(this, m_storyline, m_currentlySelectedMission, m_expandedChapters);

    void RefreshUI(bool rebuildMissionList)
    {
        if (rebuildMissionList) InitMissionList();
        else m_missionScrollGrid.RefreshUI(m_currentlySelectedMission);
        if (m_currentlySelectedMission is not { } mission) return;
        m_missionComposite.Show(mission);
        m_objectivesScrollGrid.Init(mission);
        m_portraitComposite.Show(mission.CharacterSetup);
        if (RewardOfSelected() is { } reward) m_rewardItemListComposite.Show(reward);
    }

    RewardItemList? RewardOfSelected() => RewardManager.Instance.GetRewardDef(m_currentlySelectedMission?.RewardID ?? "") is { } reward
        ? new(reward, 1, RewardItem.RewardCategory.Normal, excludeAlreadyOwnedItems: false) : null;

    /// <summary>A new task can count what the player did before, one frame after the screen has shown it.</summary>
    void OnTaskProgressMade(APlayerTask task)
    {
        if (task is APlayerTaskMissionObjective objective && objective.MissionID == m_currentlySelectedMission?.MissionID)
            m_objectivesScrollGrid.Init(m_currentlySelectedMission);
    }

    void OnMissionObjectiveComplete(string missionID, int objectiveNum)
    {
        if (missionID != m_currentlySelectedMission?.MissionID) return;
        m_completedObjective = true;
        var objectives = BalancingManager.Get<MissionObjectiveTable>().GetAllObjectivesForMission(missionID);
        if (objectives.Count > 0 && objectives[^1].ObjectiveNum == objectiveNum)
            (m_completedCurrentMission, m_shownRewards) = (true, false);
        RefreshUI(rebuildMissionList: false);
    }
}
