namespace Quorvik.Platform;

/// <summary>What the player has said to a question of the system.</summary>
public enum PermissionState { Invalid = -1, Denied, DeniedAndDontAskAgain, Granted }

/// <summary>Whether the game may show reminders while it is closed.</summary>
public interface INotificationPermissions
{
    /// <summary>As of the last look.</summary>
    bool HasPermission { get; }
    /// <summary>Looks again: the player may have changed it outside of the game.</summary>
    void UpdatePermissionStatus();
    /// <summary>Asks the player, unless she has allowed it already.</summary>
    void RequestNotificationPermissions(Action<PermissionState> response);
    /// <summary>Takes over an answer that the player has given in the game itself.</summary>
    void SetPermission(bool isAllowed);
}
