namespace Quorvik.Notifications;

/// <summary>A reminder to return to the game. Checked each time the player leaves it.</summary>
public abstract class ANotification
{
    public abstract bool ShouldShow { get; }
    public abstract DateTime NotificationTimeUTC { get; }
    public abstract int NotificationId { get; }
    /// <summary>Notifications with the same group replace each other; -1 for none.</summary>
    public virtual int NotificationGroup => -1;
    public virtual string NotificationChannel => "default";
    public virtual string Icon => "notification_icon";
    public abstract string Title { get; }
    public abstract string Body { get; }
    /// <summary>The link that opens when the player clicks the notification; null only starts the game.</summary>
    public virtual string? DeepLink => null;

    /// <summary>Called right before the other members are read.</summary>
    public virtual void Prepare() { }
}
