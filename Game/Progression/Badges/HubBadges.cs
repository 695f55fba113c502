/// <summary>The bond level or a trait of a horse can be raised.</summary>
using Hx.Inbox;

sealed class StablesBadgeController : ADotBadgeController
{
    protected override void Listen() => OnHubEntry();

    protected override bool ShouldBadge()
    {
        HorseTraitsManager.Instance.AnyHorseHasTraitToBadgeForLevelUp(out bool traitWithItem, out bool traitWithoutItem);
        BondingManager.Instance.AnyHorseHasBondToBadgeForLevelUp(out bool bondWithItem, out bool bondWithoutItem);
        return traitWithItem || traitWithoutItem || bondWithItem || bondWithoutItem;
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
sealed class CollectionBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        OnHubEntry();
        WhileActive(() => CollectionManager.Instance.OnCollectibleAcquired += RefreshOn, () =>
        {
            if (CollectionManager.Exists) CollectionManager.Instance.OnCollectibleAcquired -= RefreshOn;
        });
    }

    protected override bool ShouldBadge() => CollectionManager.Exists && CollectionManager.Instance.HasUncollectedRewards(out _, out _);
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

/// <summary>A style show has a result, or scouting is free.</summary>
sealed class GameModesBadgeController : ADotBadgeController
{
    protected override void Listen()
    {
        OnHubEntry();
        OnScoutEnergy();
    }

    protected override bool ShouldBadge() => DressUpCompManager.Instance.GetTotalSubmittedCompsReadyToCollect() > 0
        || ScoutingManager.Instance.ShouldShowFreeScoutBadge();
}

/// <summary>The player hasn't completed the tutorial for barrel races.</summary>
sealed class BarrelRacingUpsellBadgeController : ABadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override bool ShouldBadge() => !BarrelRacingManager.Instance.IsBarrelRacingFTUECompleted();
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}

/// <summary>The player hasn't completed the tutorial for flag chases.</summary>
sealed class FlagChaseUpsellBadgeController : ABadgeController
{
    protected override void Listen() => OnHubEntry();
    protected override bool ShouldBadge() => !FlagChaseManager.Instance.IsFlagChaseFTUECompleted();
    protected override BadgeContent GetBadgeContent() => BadgeContent.NewBadge();
}
