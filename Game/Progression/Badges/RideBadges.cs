/// <summary>On the way home: a jury has decided, or a horse is well again.</summary>
sealed class HomeHUDBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        OnGameplay();
        On(() => GameManager.OnRefreshTimerComplete += Refresh, () => GameManager.OnRefreshTimerComplete -= Refresh);
    }

    protected override bool ShouldBadge() =>
        DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect() > 0 || RehabManager.Instance.HasAnyUnseenCompletedRehabs();
}

/// <summary>An errand is done, or somebody wants to talk.</summary>
sealed class MissionsHUDBadgeController : ADotBadgeController
{
    protected override bool RefreshesAtStart => false;

    protected override void Listen()
    {
        MissionBadges.OnTaskComplete(On, RefreshOn);
        MissionBadges.OnStory(On, RefreshOn);
        OnGameplay();
    }

    protected override bool ShouldBadge()
    {
        if (DailyMissionsManager.Instance.GetUnclaimedCompletedObjectives() > 0) return true;
        StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out var task, out _);
        return task is PlayerTaskTalkObjective;
    }
}

/// <summary>New friends wait at the stables.</summary>
sealed class RescueHUDBadgeController : ADotBadgeController
{
    protected override bool HideInFTUE => false;
    protected override bool RefreshesAtStart => HxTutorialManager.Instance.IsFTUEComplete();

    protected override void Listen()
    {
        On(() => CorralToyUI.OnRehabBadgeFlyUpComplete += Refresh, () => CorralToyUI.OnRehabBadgeFlyUpComplete -= Refresh);
        OnGameplay();
    }

    protected override bool ShouldBadge() =>
        GameplaySystemsManager.GetSystem<CorrallingManager>() is { BefriendedHorses: > 0 }
        && !GameState.Instance.ScoutingSession.HasSeenBefriendedHorses;
}

/// <summary>There is something new in the bag.</summary>
sealed class InventoryBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        On(() => Inventory.Instance.OnItemCountChanged += OnItemCountChanged, () =>
        {
            if (Inventory.Exists) Inventory.Instance.OnItemCountChanged -= OnItemCountChanged;
        });
        On(() => Inventory.Instance.OnItemViewedInInventoryChanged += OnItemViewed, () =>
        {
            if (Inventory.Exists) Inventory.Instance.OnItemViewedInInventoryChanged -= OnItemViewed;
        });
    }

    protected override bool ShouldBadge() => Inventory.Instance.AnyNewItemsInInventory();

    void OnItemCountChanged(string itemID, int change, int newCount) => Refresh();
    void OnItemViewed(string itemID, bool viewed) => Refresh();
}
