namespace Quorvik.StandIns;

/// <summary>The player's answer to a permission request.</summary>
public enum PermissionState { Invalid = -1, Denied, DeniedAndDontAskAgain, Granted }

/// <summary>Whether the game may show reminders while it is closed.</summary>
public interface INotificationPermissions
{
    /// <summary>The state at the last call of UpdatePermissionStatus.</summary>
    bool HasPermission { get; }
    /// <summary>Reads the state again, because the player may have changed it in the system settings.</summary>
    void UpdatePermissionStatus();
    /// <summary>Asks the player, unless the permission was already granted or refused for good.</summary>
    void RequestNotificationPermissions(Action<PermissionState> response);
    /// <summary>Stores an answer that the player has given in the game.</summary>
    void SetPermission(bool isAllowed);
}
