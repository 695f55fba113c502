/// <summary>Events that several badges of missions need.</summary>
static class MissionBadges
{
    public static void OnTaskComplete(Action<Action, Action> on, Action<APlayerTaskMissionObjective> refresh) => on(
        () => MissionTasksManager.Instance.OnMissionObjectiveTaskComplete += refresh,
        () =>
        {
            if (MissionTasksManager.Exists) MissionTasksManager.Instance.OnMissionObjectiveTaskComplete -= refresh;
        });

    public static void OnStory(Action<Action, Action> on, Action<string> refresh) =>
        on(() => StoryManager.OnCurrentObjectiveChanged += refresh, () => StoryManager.OnCurrentObjectiveChanged -= refresh);

    public static void OnDailyMissions(Action<Action, Action> on, Action refresh) => on(
        () => DailyMissionsManager.Instance.OnDailyMissionsChanged += refresh,
        () =>
        {
            if (DailyMissionsManager.Exists) DailyMissionsManager.Instance.OnDailyMissionsChanged -= refresh;
        });
}

/// <summary>In menus: a daily mission is complete, or a mission of the story nearly.</summary>
sealed class MissionsFrameBadgeController : ADotBadgeController
{
    protected override bool RefreshesAtStart => false;

    protected override void Listen()
    {
        MissionBadges.OnTaskComplete(WhileActive, RefreshOn);
        MissionBadges.OnStory(WhileActive, RefreshOn);
        MissionBadges.OnDailyMissions(WhileActive, Refresh);
        WhileActive(() => MissionsHubScreen.OnMissionsHubClosed += Refresh, () => MissionsHubScreen.OnMissionsHubClosed -= Refresh);
    }

    protected override bool ShouldBadge() => DailyMissionsManager.Instance.GetUnclaimedCompletedObjectives() > 0
        || StoryManager.Instance.IsOnLastObjectiveForCurrentMission(StoryHubScreen.MainStoryline);
}

/// <summary>The number of completed daily tasks with a reward to collect.</summary>
sealed class DailyMissionsTabBadgeController : ABadgeController
{
    int m_unclaimedMissions;

    protected override void Listen()
    {
        MissionBadges.OnTaskComplete(WhileActive, RefreshOn);
        MissionBadges.OnDailyMissions(WhileActive, Refresh);
        WhileActive(() => DailyMissionsManager.Instance.OnDailyMissionClaimed += RefreshOn, () =>
        {
            if (DailyMissionsManager.Exists) DailyMissionsManager.Instance.OnDailyMissionClaimed -= RefreshOn;
        });
    }

    protected override bool ShouldBadge() =>
        (m_unclaimedMissions = DailyMissionsManager.Instance.GetUnclaimedCompletedObjectives()) > 0;
    protected override BadgeContent GetBadgeContent() => BadgeContent.NumberBadge(m_unclaimedMissions, BadgePriorities.High);
}

/// <summary>A mission of the story is nearly complete.</summary>
sealed class StoryMissionsTabBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        MissionBadges.OnStory(WhileActive, RefreshOn);
        WhileActive(() => MissionsHubScreen.OnTabChanged += RefreshOn, () => MissionsHubScreen.OnTabChanged -= RefreshOn);
    }

    protected override bool ShouldBadge() => StoryManager.Instance.IsOnLastObjectiveForCurrentMission(StoryHubScreen.MainStoryline);
}
