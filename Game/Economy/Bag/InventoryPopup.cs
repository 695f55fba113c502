using Quorvik.TreeFlowManager;

/// <summary>Will show what is in the player's bag.</summary>
abstract class InventoryPopup : HxWindow
{
    public static void Launch() => FlowManager.Instance.ReliableTrigger("InventoryPopup");

    /// <summary>One of the listed things has been pressed.</summary>
    public abstract void ItemOnClick(int listIndex);
}
