/// <summary>The number of style shows with a result.</summary>
sealed class DressUpModeBadgeController : ABadgeController
{
    /// <summary>
    /// Written by ShouldBadge and read by GetBadgeContent, so the text is only right if ShouldBadge
    /// ran first; until then it is 0.
    /// </summary>
    int m_compsReadyToCollect;

    protected override void Listen() => OnGameModesEntry();
    /// <summary>
    /// Stores the count while testing it, which saves asking the manager again for the text. With 3
    /// results it stores 3 and returns true; with none it stores 0 and returns false.
    /// </summary>
    protected override bool ShouldBadge() =>
        (m_compsReadyToCollect = DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect()) > 0;
    protected override BadgeContent GetBadgeContent() =>
        BadgeContent.TextBadge("core.rewards.ready", [m_compsReadyToCollect], BadgePriorities.High);
}

/// <summary>Scouting is free.</summary>
sealed class ScoutModeBadgeController : ABadgeController
{
    protected override void Listen()
    {
        // The offer can change in two ways that matter here: on entering the game modes and
        // through the scouting energy.
        OnGameModesEntry();
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() => ScoutingManager.Instance.ShouldShowFreeScoutBadge();
    protected override BadgeContent GetBadgeContent() => BadgeContent.TextBadge("scouting.free_scout", null, BadgePriorities.High);
}

/// <summary>Scouting is free; shown on the map until the player has seen it.</summary>
sealed class FreeScoutBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        ScoutBadges.OnHorsesScouted(WhileActive, OnHorsesScouted);
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() => ScoutingManager.Instance.ShouldShowFreeScoutBadge();

    /// <summary>
    /// Has a side effect: asking for the content marks the free scout as seen for the session. Call
    /// it only when the badge is really about to be shown, not to inspect what it would look like.
    /// </summary>
    protected override BadgeContent GetBadgeContent()
    {
        GameState.Instance.ScoutingSession.HasSeenFreeScout = true;
        return base.GetBadgeContent();
    }

    /// <summary>
    /// Drops both lists, since ShouldBadge asks the manager afresh; the parameters are only there
    /// to fit the event.
    /// </summary>
    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> modifiers) => Refresh();
}

/// <summary>Scouting is free, or there are new charms.</summary>
sealed class ScoutTabBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        ScoutBadges.OnCharmsOpened(WhileActive, Refresh);
        ScoutBadges.OnHorsesScouted(WhileActive, OnHorsesScouted);
        OnScoutEnergy();
    }

    /// <summary>
    /// &amp;&amp; binds tighter than ||, so a free scout is enough by itself, while new charms
    /// count only together with the level. The level has to be above the setting: with
    /// CharmsUnlockLevel at 5, a player at level 5 gets false and one at level 6 gets true.
    /// </summary>
    protected override bool ShouldBadge() =>
        ScoutingManager.Instance.ShouldShowFreeScoutBadge()
        || Inventory.Instance.HasNewUnseenCharms()
        && PlayerXPManager.Instance.GetPlayerLevel() > BalancingSettings.Instance.Scouting.CharmsUnlockLevel;

    void OnHorsesScouted(IReadOnlyList<HorseModel> horses, IReadOnlyList<GachaModifier> modifiers) => Refresh();
}

/// <summary>There are new charms for this slot.</summary>
sealed class CharmSlotBadgeController : ABadgeController
{
    /// <summary>True for the slot that only members can use.</summary>
    public bool IsSubscriberCharmSlot { get; init; }

    protected override void Listen() => ScoutBadges.OnCharmsOpened(WhileActive, Refresh);
    /// <summary>
    /// For an ordinary slot the second part is true at once and the subscription isn't asked about;
    /// the subscriber slot needs both new charms and a running subscription.
    /// </summary>
    protected override bool ShouldBadge() =>
        Inventory.Instance.HasNewUnseenCharms() && (!IsSubscriberCharmSlot || SubscriptionsManager.Instance.IsSubscribed);
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}

/// <summary>Events that several badges of the map need.</summary>
static class ScoutBadges
{
    /// <summary>
    /// Callers pass their own WhileActive as the first argument, because this static class has no
    /// badge whose active time it could follow. Both lambdas capture the same refresh delegate, so
    /// what is added is also what gets removed.
    /// </summary>
    public static void OnHorsesScouted(Action<Action, Action> on, Action<IReadOnlyList<HorseModel>,
        IReadOnlyList<GachaModifier>> refresh) => on(
        () => ScoutingManager.Instance.OnHorsesScouted += refresh,
        () =>
        {
            // Skipped when the manager no longer exists, as there is then no event to leave.
            if (ScoutingManager.Exists) ScoutingManager.Instance.OnHorsesScouted -= refresh;
        });

    /// <summary>
    /// The event belongs to the popup's type and not to an instance, so no Exists check is needed
    /// and it can be joined before a popup is open.
    /// </summary>
    public static void OnCharmsOpened(Action<Action, Action> on, Action refresh) => on(
        () => SelectGachaModifierPopup.OnSelectGachaModifierPopupOpened += refresh,
        () => SelectGachaModifierPopup.OnSelectGachaModifierPopupOpened -= refresh);
}
