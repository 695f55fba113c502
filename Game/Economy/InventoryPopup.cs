using Quorvik.TreeFlowManager;

/// <summary>Will show what is in the player's bag.</summary>
static class InventoryPopup
{
    public static void Launch() => FlowManager.Instance.ReliableTrigger("InventoryPopup");
}
