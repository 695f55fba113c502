/// <summary>On the button to the main hub: a style show has a result, or the rehab of a horse is complete.</summary>
sealed class HomeHUDBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        // Called besides the subscription below, so that the badge does not depend on the refresh
        // timer alone.
        OnGameplay();
        // Both lambdas name the same event and the same method, because -= only removes a handler
        // equal to the one that was added.
        WhileActive(() => GameManager.OnRefreshTimerComplete += Refresh, () => GameManager.OnRefreshTimerComplete -= Refresh);
    }

    protected override bool ShouldBadge() =>
        DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect() > 0 || RehabManager.Instance.HasAnyUnseenCompletedRehabs();
}

/// <summary>A daily mission is complete, or a character wants to talk.</summary>
sealed class MissionsHUDBadgeController : ADotBadgeController
{
    protected override bool RefreshesAtStart => false;

    protected override void Listen()
    {
        MissionBadges.OnTaskComplete(WhileActive, RefreshOn);
        MissionBadges.OnStory(WhileActive, RefreshOn);
        OnGameplay();
    }

    protected override bool ShouldBadge()
    {
        // Asked first: one unclaimed objective settles the answer, and the story is then not
        // looked at.
        if (DailyMissionsManager.Instance.GetUnclaimedCompletedObjectives() > 0) return true;
        StoryManager.Instance.GetCurrentMissionObjectiveForHUD(out var task, out _);
        // A type pattern doesn't match null, so having no current task gives false as well.
        return task is PlayerTaskTalkObjective;
    }
}

/// <summary>Befriended horses can be brought home.</summary>
sealed class RescueHUDBadgeController : ADotBadgeController
{
    protected override bool HideInFTUE => false;
    /// <summary>
    /// Read from the tutorial on each access, so the refresh at the start depends on how far the
    /// player has come by then.
    /// </summary>
    protected override bool RefreshesAtStart => HxTutorialManager.Instance.IsFTUEComplete();

    protected override void Listen()
    {
        WhileActive(() => CorralToyUI.OnRehabBadgeFlyUpComplete += Refresh, () => CorralToyUI.OnRehabBadgeFlyUpComplete -= Refresh);
        OnGameplay();
    }

    /// <summary>
    /// The pattern also covers a system that is null: it doesn't match, and the badge stays off.
    /// With 2 befriended horses the result is true until HasSeenBefriendedHorses is set; with 0 it
    /// is false whatever the session says.
    /// </summary>
    protected override bool ShouldBadge() =>
        GameplaySystemsManager.GetSystem<CorrallingManager>() is { BefriendedHorses: > 0 }
        && !GameState.Instance.ScoutingSession.HasSeenBefriendedHorses;
}

/// <summary>There is a new item in the bag.</summary>
sealed class InventoryBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        WhileActive(() => Inventory.Instance.OnItemCountChanged += OnItemCountChanged, () =>
        {
            // Exists is asked before Instance, so that unsubscribing is skipped once there is no
            // inventory left to unsubscribe from.
            if (Inventory.Exists) Inventory.Instance.OnItemCountChanged -= OnItemCountChanged;
        });
        WhileActive(() => Inventory.Instance.OnItemViewedInInventoryChanged += OnItemViewed, () =>
        {
            if (Inventory.Exists) Inventory.Instance.OnItemViewedInInventoryChanged -= OnItemViewed;
        });
    }

    protected override bool ShouldBadge() => Inventory.Instance.AnyNewItemsInInventory();

    /// <summary>
    /// Adapts the event's three arguments to Refresh. Being a named method, it can be handed to
    /// both += and -=, where two separate lambdas would not be equal and the handler would stay
    /// attached.
    /// </summary>
    void OnItemCountChanged(string itemID, int change, int newCount) => Refresh();
    void OnItemViewed(string itemID, bool viewed) => Refresh();
}
