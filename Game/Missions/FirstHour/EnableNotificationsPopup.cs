using Quorvik.TreeFlowManager;

/// <summary>Will ask whether the player wants to be told when something waits at home.</summary>
static class EnableNotificationsPopup
{
    /// <summary>True for yes. Whoever opened the popup asks the system, and closes it.</summary>
    public static event Action<bool>? OnEnableOptionChosen { add { } remove { } }

    public static void Launch() => FlowManager.Instance.ReliableTrigger("EnableNotificationsPopup");
}
