using Quorvik.Core;
using Quorvik.StandIns;

namespace Quorvik.Notifications;

/// <summary>Whether the player allows notifications.</summary>
public sealed class NotificationPermissions : SimpleSingleton<NotificationPermissions>
{
    /// <summary>The names under which the save stores whether the player was asked, and the result.</summary>
    public const string HAS_ASKED_KEY = "Notifications.HasAsked", HAS_PERMISSION_KEY = "Notifications.HasPermission",
        HAS_REGISTERED_KEY = "Notifications.HasRegistered";

    readonly INotificationPermissions m_platform = NotificationServices.Permissions;

    public NotificationPermissions() => m_platform.UpdatePermissionStatus();

    public bool HasPermission => m_platform.HasPermission;

    public void RequestNotificationPermissions(Action<PermissionState> response) => m_platform.RequestNotificationPermissions(response);
    public void SetPermission(bool isAllowed) => m_platform.SetPermission(isAllowed);
}
