namespace Quorvik.Notifications;

/// <summary>A reminder to return to the game. Checked each time the player leaves it.</summary>
public abstract class ANotification
{
    public abstract bool ShouldShow { get; }
    public abstract DateTime NotificationTimeUTC { get; }
    public abstract int NotificationId { get; }
    /// <summary>Those of one group take one place; -1 for a place of its own.</summary>
    public virtual int NotificationGroup => -1;
    public virtual string NotificationChannel => "default";
    public virtual string Icon => "notification_icon";
    public abstract string Title { get; }
    public abstract string Body { get; }
    /// <summary>What opens when it is pressed; null for the game alone.</summary>
    public virtual string? DeepLink => null;

    /// <summary>Comes just before all other questions.</summary>
    public virtual void Prepare() { }
}
