/// <summary>The reasons for reminders, by the names that analytics uses.</summary>
enum NotificationEvents { InGameEngagements, Subscriber, UserAway }

/// <summary>Groups of reminders. Only the latest reminder of a group is shown.</summary>
static class NotificationGroups
{
    public const int ComeBack = 1000, Energy = 1001, Horses = 1002;
}
