/// <summary>So many juries have decided.</summary>
sealed class DressUpModeBadgeController : ABadgeController
{
    int m_compsReadyToCollect;

    protected override void Listen() => OnGameModesEntry();
    protected override bool ShouldBadge() =>
        (m_compsReadyToCollect = DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect()) > 0;
    protected override BadgeContent GetBadgeContent() =>
        BadgeContent.TextBadge("core.rewards.ready", [m_compsReadyToCollect], BadgePriorities.High);
}

/// <summary>A look at the map is free.</summary>
sealed class ScoutModeBadgeController : ABadgeController
{
    protected override void Listen()
    {
        // Its door stands in the hub, too.
        OnHubEntry();
        OnGameModesEntry();
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() => ScoutingManager.Instance.ShouldShowFreeScoutBadge();
    protected override BadgeContent GetBadgeContent() => BadgeContent.TextBadge("scouting.free_scout", null, BadgePriorities.High);
}

/// <summary>The same on the map itself; once it has been seen, it is enough.</summary>
sealed class FreeScoutBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        ScoutBadges.OnHorsesScouted(On, OnHorsesScouted);
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() => ScoutingManager.Instance.ShouldShowFreeScoutBadge();

    protected override BadgeContent GetBadgeContent()
    {
        GameState.Instance.ScoutingSession.HasSeenFreeScout = true;
        return base.GetBadgeContent();
    }

    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> modifiers) => Refresh();
}

/// <summary>A look at the map is free, or there are new charms.</summary>
sealed class ScoutTabBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        ScoutBadges.OnCharmsOpened(On, Refresh);
        ScoutBadges.OnHorsesScouted(On, OnHorsesScouted);
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() =>
        ScoutingManager.Instance.ShouldShowFreeScoutBadge()
        || Inventory.Instance.HasNewUnseenCharms()
        && PlayerXPManager.Instance.GetPlayerLevel() > BalancingSettings.Instance.Scouting.CharmsUnlockLevel;

    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> modifiers) => Refresh();
}

/// <summary>There are new charms for this place.</summary>
sealed class CharmSlotBadgeController : ABadgeController
{
    /// <summary>Only members have it.</summary>
    public bool IsSubscriberCharmSlot { get; init; }

    protected override void Listen() => ScoutBadges.OnCharmsOpened(On, Refresh);
    protected override bool ShouldBadge() =>
        Inventory.Instance.HasNewUnseenCharms() && (!IsSubscriberCharmSlot || SubscriptionsManager.Instance.IsSubscribed);
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}

/// <summary>What several badges of the map listen to.</summary>
static class ScoutBadges
{
    public static void OnHorsesScouted(Action<Action, Action> on, Action<IReadOnlyList<HorseModel>,
        IReadOnlyList<GachaModifier>> refresh) => on(
        () => ScoutingManager.Instance.OnHorsesScouted += refresh,
        () =>
        {
            if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorsesScouted -= refresh;
        });

    public static void OnCharmsOpened(Action<Action, Action> on, Action refresh) => on(
        () => SelectGachaModifierPopup.OnSelectGachaModifierPopupOpened += refresh,
        () => SelectGachaModifierPopup.OnSelectGachaModifierPopupOpened -= refresh);
}
