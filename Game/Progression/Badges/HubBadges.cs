/// <summary>The bond level or a trait of a horse can be raised.</summary>
sealed class StablesBadgeController : ADotBadgeController
{
    protected override void Listen() => OnHubEntry();

    protected override bool ShouldBadge()
    {
        HorseTraitsManager.Instance.AnyHorseHasTraitToBadgeForLevelUp(out bool traitWithItem, out bool traitWithoutItem);
        BondingManager.Instance.AnyHorseHasBondToBadgeForLevelUp(out bool bondWithItem, out bool bondWithoutItem);
        return traitWithItem || traitWithoutItem || bondWithItem || bondWithoutItem;
    }

    protected override void CountAsSeen()
    {
        foreach (var horse in PlayerHorseManager.Instance.GetOwnedHorses().Values) BondingManager.Instance.DismissBondLevelUpBadge(horse);
    }
}

/// <summary>The rehab of a horse is complete.</summary>
sealed class RehabBadgeController : ADotBadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override bool ShouldBadge() => RehabManager.Instance.HasAnyUnseenCompletedRehabs();
}

/// <summary>There are new cosmetics.</summary>
sealed class WardrobeBadgeController : ADotBadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override bool ShouldBadge() => Inventory.Instance.HasNewUnseenCosmetics();
}

/// <summary>There is a reward to collect in the collection book.</summary>
sealed class CollectionBadgeController : AOnceBadgeController
{
    protected override void Listen()
    {
        OnHubEntry();
        WhileActive(() => CollectionManager.Instance.OnCollectibleAcquired += RefreshOn, () =>
        {
            if (CollectionManager.Exists) CollectionManager.Instance.OnCollectibleAcquired -= RefreshOn;
        });
    }

    protected override int Count() =>
        CollectionManager.Exists && CollectionManager.Instance.HasUncollectedRewards(out int count, out _) ? count : 0;
}

/// <summary>There is a reward to collect in a login calendar.</summary>
sealed class DailyLoginBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        OnHubEntry();
        WhileActive(() => DailyLogInCalendarManager.Instance.OnNewLoginRewardAvailable += Refresh, () =>
        {
            if (DailyLogInCalendarManager.Exists) DailyLogInCalendarManager.Instance.OnNewLoginRewardAvailable -= Refresh;
        });
        // The calendar only checks every few minutes after the computer was asleep at midnight; the daily missions notice it at once.
        WhileActive(() => DailyMissionsManager.Instance.OnDailyMissionsChanged += Refresh, () =>
        {
            if (DailyMissionsManager.Exists) DailyMissionsManager.Instance.OnDailyMissionsChanged -= Refresh;
        });
    }

    protected override bool ShouldBadge() => DailyLogInCalendarManager.Instance.HasAnyUnclaimedDays();
}

/// <summary>The number of unread messages.</summary>
sealed class InboxBadgeController : ABadgeController
{
    int m_unreadInboxMessages;

    protected override bool RefreshesAtStart => HxInboxManager.Exists;

    protected override void Listen()
    {
        OnHubEntry();
        if (!HxInboxManager.Exists) return;
        WhileActive(() => HxInboxManager.Instance.OnInboxRefreshed += Refresh, () =>
        {
            if (HxInboxManager.Exists) HxInboxManager.Instance.OnInboxRefreshed -= Refresh;
        });
        WhileActive(() => HxInboxManager.Instance.OnUnseenMessagesChanged += Refresh, () =>
        {
            if (HxInboxManager.Exists) HxInboxManager.Instance.OnUnseenMessagesChanged -= Refresh;
        });
    }

    protected override bool ShouldBadge() =>
        HxInboxManager.Exists && (m_unreadInboxMessages = HxInboxManager.Instance.GetUnreadMessageCount()) > 0;
    protected override BadgeContent GetBadgeContent() => BadgeContent.NumberBadge(m_unreadInboxMessages, BadgePriorities.High);
}

/// <summary>
/// A style show has a result. Free scouting is marked only on the button for the map, which is beside this one in the yard.
/// </summary>
sealed class GameModesBadgeController : AOnceBadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override int Count() => DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect();
}

/// <summary>The player hasn't completed the tutorial for barrel races.</summary>
sealed class BarrelRacingUpsellBadgeController : AOnceBadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override int Count() => BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted() ? 0 : 1;
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}

/// <summary>The player hasn't completed the tutorial for flag chases.</summary>
sealed class FlagChaseUpsellBadgeController : AOnceBadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override int Count() => FlagChaseManager.Instance.IsFlagChaseFTUECompleted() ? 0 : 1;
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}
