/// <summary>Why the player is reminded; statistics know it by these names.</summary>
enum NotificationEvents { InGameEngagements, Subscriber, UserAway }

/// <summary>Reminders of one kind take one place: the last one counts.</summary>
static class NotificationGroups
{
    public const int ComeBack = 1000, Energy = 1001, Horses = 1002;
}
